// A picture of its own to draw the world into, from which it comes out with smooth edges.
#pragma once

#include <glm/vec2.hpp>

#include "engine/render/ScreenPass.h"

namespace engine {

class AntialiasingTarget {
 public:
  AntialiasingTarget();
  // With how many samples for each pixel; 1 smooths afterwards. Remembers the bound framebuffer and takes its place.
  void Begin(glm::ivec2 size, int samples);
  // Draws the smooth picture into the framebuffer that was bound before.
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
