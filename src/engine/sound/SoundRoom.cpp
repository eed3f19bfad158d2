#include "engine/sound/SoundRoom.h"

namespace engine {

SoundRoom::SoundRoom() {
  // Lengths in frames. They have no common factors, so that the echoes don't coincide. The right side is a little longer.
  constexpr std::array<std::size_t, 4> walls = {1117, 1237, 1399, 1583};
  constexpr std::array<std::size_t, 2> corners = {223, 557};
  for (std::size_t side = 0; side < 2; ++side) {
    for (std::size_t i = 0; i < walls.size(); ++i) sides_[side].walls[i].line.resize(walls[i] + 23 * side);
    for (std::size_t i = 0; i < corners.size(); ++i) sides_[side].corners[i].line.resize(corners[i] + 23 * side);
  }
}

void SoundRoom::Render(const float* sent, float* stereo, int frames) {
  constexpr float back = 0.8f, dull = 0.35f;
  for (std::size_t side = 0; side < 2; ++side)
    for (std::size_t i = side; i < 2 * static_cast<std::size_t>(frames); i += 2) {
      const float in = sent[i] + 1e-18f;  // tiny (denormal) numbers would be slow
      float out = 0;
      for (Echo& wall : sides_[side].walls) {
        float& place = wall.line[wall.at];
        out += place;
        wall.soft += (place - wall.soft) * (1 - dull);
        place = in + wall.soft * back;
        if (++wall.at == wall.line.size()) wall.at = 0;
      }
      for (Echo& corner : sides_[side].corners) {
        float& place = corner.line[corner.at];
        const float later = place;
        place = out + later * 0.5f;
        out = later - place * 0.5f;
        if (++corner.at == corner.line.size()) corner.at = 0;
      }
      stereo[i] += out * 0.25f;
    }
}

}  // namespace engine
