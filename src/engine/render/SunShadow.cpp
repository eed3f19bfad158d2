#include "engine/render/SunShadow.h"

#include <algorithm>
#include <bitset>
#include <cmath>
#include <glm/common.hpp>

#include "engine/render/SolidShaders.h"

namespace engine {
namespace {

constexpr int Size = 512;      // in pixels; soft shadows need no more
constexpr int TileCount = 32;  // tiles in a row

void Copy(GLuint from, GLuint to) {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
  glBlitFramebuffer(0, 0, Size, Size, 0, 0, Size, Size, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

}  // namespace

Bounds WithShadow(const Bounds& box) {
  const float height = std::clamp(box.Max().y, 0.f, HighestShadow);
  Bounds reach = box;
  reach.Encapsulate({{box.Centre.x - ToSun.x / ToSun.y * height, 0, box.Centre.z - ToSun.z / ToSun.y * height}, box.Size});
  return reach;
}

SunShadow::Map::Map() : Texture(GL_R8, Size, Size) {
  glBindFramebuffer(GL_FRAMEBUFFER, Target.Id());
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, Texture.Id(), 0);
}

SunShadow::SunShadow()
    : program_("shadow", std::string(SolidPlace) + ShadowVertex, ShadowFragment), blur_("shadow blur", BlurVertex, BlurFragment) {
  tileArray_.Bind();
  tiles_.Bind(GL_ARRAY_BUFFER);
  GlAttribute(0, 2, GL_FLOAT, sizeof(glm::vec2), 0, 1);
}

bool SunShadow::Aim(const Bounds& ground, unsigned version) {
  // Rounds the area, so that a small move of the camera doesn't change it.
  const float step = std::exp2(std::ceil(std::log2(std::max(ground.Size.x, ground.Size.z) / 8)));
  const Bounds aimed = Bounds::Between(glm::floor(ground.Min() / step) * step, glm::ceil(ground.Max() / step) * step);
  if (aimed == ground_ && version == version_) return false;
  ground_ = aimed;
  version_ = version;
  return true;
}

glm::vec4 SunShadow::Area() const { return {ground_.Min().x, ground_.Min().z, 1 / ground_.Size.x, 1 / ground_.Size.z}; }

void SunShadow::Draw(const Map& map, const std::function<void()>& draw) {
  glBindFramebuffer(GL_FRAMEBUFFER, map.Target.Id());
  glViewport(0, 0, Size, Size);
  glDisable(GL_DEPTH_TEST);
  glEnable(GL_CULL_FACE);
  glFrontFace(GL_CW);  // the map is the ground as seen from below
  glEnable(GL_BLEND);
  glBlendEquation(GL_MAX);
  program_.Use();
  program_.Set("shadowArea", Area());
  program_.Set("toSun", ToSun);
  draw();
  glBlendEquation(GL_FUNC_ADD);
  glFrontFace(GL_CCW);
  glDisable(GL_BLEND);
}

void SunShadow::Soften(const Map& from, const Map& to, const std::vector<glm::vec2>& tiles) {
  glBindFramebuffer(GL_FRAMEBUFFER, to.Target.Id());
  glDisable(GL_CULL_FACE);
  blur_.Use();
  from.Texture.Bind(0);
  tileArray_.Bind();
  tiles_.Fill(GL_ARRAY_BUFFER, tiles, GL_STREAM_DRAW);
  glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, static_cast<GLsizei>(tiles.size()));
}

std::vector<glm::vec2> SunShadow::TilesUnder(const std::vector<Bounds>& boxes) const {
  std::bitset<TileCount * TileCount> covered;
  const glm::vec4 area = Area();
  for (const Bounds& box : boxes) {
    const Bounds reach = WithShadow(box);
    const auto tile = [&](float place, float start, float scale, float edge) {
      return static_cast<int>(std::clamp((place - start) * scale * TileCount + edge, 0.f, TileCount - 1.f));
    };
    const int left = tile(reach.Min().x, area.x, area.z, -0.2f), right = tile(reach.Max().x, area.x, area.z, 0.2f);
    const int top = tile(reach.Min().z, area.y, area.w, -0.2f), bottom = tile(reach.Max().z, area.y, area.w, 0.2f);
    for (int y = top; y <= bottom; ++y)
      for (int x = left; x <= right; ++x) covered.set(static_cast<std::size_t>(y) * TileCount + static_cast<std::size_t>(x));
  }
  std::vector<glm::vec2> tiles;
  for (std::size_t i = 0; i < covered.size(); ++i)
    if (covered[i]) tiles.emplace_back(i % TileCount, i / TileCount);
  return tiles;
}

void SunShadow::DrawStill(const std::function<void()>& draw) {
  glBindFramebuffer(GL_FRAMEBUFFER, still_.Target.Id());
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT);
  Draw(still_, draw);
  Soften(still_, softStill_, TilesUnder({ground_}));
}

void SunShadow::DrawMoving(const std::vector<Bounds>& boxes, const std::function<void()>& draw) {
  Copy(softStill_.Target.Id(), soft_.Target.Id());
  if (boxes.empty()) return;
  Copy(still_.Target.Id(), now_.Target.Id());
  Draw(now_, draw);
  Soften(now_, soft_, TilesUnder(boxes));
}

}  // namespace engine
