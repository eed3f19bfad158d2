// The map of what the sun hits, see SolidShaders.h. What stands still is drawn into it only when the view has moved on.
#pragma once

#include <functional>

#include "engine/Bounds.h"
#include "engine/Gl.h"

namespace engine {

class SunShadow {
 public:
  SunShadow();

  // Makes room for the shadows on this piece of ground. True when what stands still must be drawn anew, because the piece
  // is another one or the version has changed.
  bool Aim(const Bounds& ground, unsigned version);
  // Left and upper edge of the piece, and one through its width and depth.
  glm::vec4 Area() const;
  const Bounds& Ground() const { return ground_; }

  void DrawStill(const std::function<void()>& draw);
  void DrawMoving(const std::function<void()>& draw);
  void Bind(int unit) const { now_.Bind(unit); }

 private:
  void Begin(const GlFramebuffer& target) const;

  GlProgram program_;
  GlTexture still_, now_;
  GlFramebuffer stillTarget_, nowTarget_;
  Bounds ground_;
  unsigned version_ = 0;
};

}  // namespace engine
