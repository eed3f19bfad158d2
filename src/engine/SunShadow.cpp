#include "engine/SunShadow.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>

#include "engine/SolidShaders.h"

namespace engine {
namespace {
constexpr int Size = 1024;
}

SunShadow::SunShadow()
    : program_("shadow", std::string(SolidPlace) + ShadowVertex, ShadowFragment), still_(GL_R8, Size, Size), now_(GL_R8, Size, Size) {
  for (const auto& [texture, target] : {std::pair(&still_, &stillTarget_), std::pair(&now_, &nowTarget_)}) {
    glBindFramebuffer(GL_FRAMEBUFFER, target->Id());
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture->Id(), 0);
  }
}

bool SunShadow::Aim(const Bounds& ground, unsigned version) {
  // In steps, so that a small move of the camera changes nothing.
  const float step = std::exp2(std::ceil(std::log2(std::max(ground.Size.x, ground.Size.z) / 8)));
  const Bounds aimed = Bounds::Between(glm::floor(ground.Min() / step) * step, glm::ceil(ground.Max() / step) * step);
  if (aimed == ground_ && version == version_) return false;
  ground_ = aimed;
  version_ = version;
  return true;
}

glm::vec4 SunShadow::Area() const { return {ground_.Min().x, ground_.Min().z, 1 / ground_.Size.x, 1 / ground_.Size.z}; }

void SunShadow::Begin(const GlFramebuffer& target) const {
  glBindFramebuffer(GL_FRAMEBUFFER, target.Id());
  glViewport(0, 0, Size, Size);
  glDisable(GL_DEPTH_TEST);
  glEnable(GL_CULL_FACE);
  glFrontFace(GL_CW);  // the map is the ground as seen from below
  glEnable(GL_BLEND);
  glBlendEquation(GL_MAX);
  program_.Use();
  program_.Set("shadowArea", Area());
  program_.Set("toSun", ToSun);
}

void SunShadow::DrawStill(const std::function<void()>& draw) {
  Begin(stillTarget_);
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT);
  draw();
}

void SunShadow::DrawMoving(const std::function<void()>& draw) {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, stillTarget_.Id());
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, nowTarget_.Id());
  glBlitFramebuffer(0, 0, Size, Size, 0, 0, Size, Size, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  Begin(nowTarget_);
  draw();
  glBlendEquation(GL_FUNC_ADD);
  glFrontFace(GL_CCW);
}

}  // namespace engine
