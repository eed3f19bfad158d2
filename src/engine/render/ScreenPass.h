// A fragment shader that runs once for every pixel of the framebuffer, such as one that blurs a picture.
#pragma once

#include "engine/render/Gl.h"

namespace engine {

class ScreenPass {
 public:
  ScreenPass(std::string_view name, std::string_view fragmentCode);
  // The shader's sampler reads the picture.
  void Draw(const GlTexture& picture) const;

 private:
  GlProgram program_;
  GlVertexArray nothing_;
};

}  // namespace engine
