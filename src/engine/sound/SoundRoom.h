// Reverb: the echoes of a sound from the walls of a room, a little later and softer.
#pragma once

#include <array>
#include <cstddef>
#include <vector>

namespace engine {

class SoundRoom {
 public:
  SoundRoom();
  // Adds the reverb of the sent frames to the stereo frames.
  void Render(const float* sent, float* stereo, int frames);

 private:
  struct Echo {
    std::vector<float> line;
    std::size_t at = 0;
    float soft = 0;
  };
  struct Side {
    std::array<Echo, 4> walls;
    std::array<Echo, 2> corners;
  };
  std::array<Side, 2> sides_;
};

}  // namespace engine
