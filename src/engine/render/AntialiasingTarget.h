// An off-screen picture into which the world is drawn, to reach the screen with smooth edges.
#pragma once

#include <glm/vec2.hpp>

#include "engine/render/ScreenPass.h"

namespace engine {

class AntialiasingTarget {
 public:
  AntialiasingTarget();
  // Binds the off-screen picture in place of the current framebuffer. With 1 sample a pixel, End() smooths the edges instead.
  void Begin(glm::ivec2 size, int samples);
  // Draws the smooth picture into the framebuffer that was bound before Begin().
  void End();

 private:
  void Make(glm::ivec2 size, int samples);

  ScreenPass smooth_;
  GlFramebuffer target_;
  GlTexture picture_;
  GlRenderbuffer color_, depth_;
  glm::ivec2 size_{0};
  int samples_ = 0;
  GLint before_ = 0;
};

}  // namespace engine
