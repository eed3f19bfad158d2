// The map of what the sun hits, see SolidShaders.h. What stands still is drawn into it only when the view has moved on.
//
//   if (shadow.Aim(ground, version)) shadow.DrawStill([] { … });
//   shadow.DrawMoving(boxesOfWhatMoves, [] { … });
//   shadow.Bind(0);
#pragma once

#include <functional>
#include <vector>

#include "engine/base/Bounds.h"
#include "engine/render/Gl.h"

namespace engine {

class SunShadow {
 public:
  SunShadow();

  // Makes room for the shadows on this piece of ground. True when what stands still must be drawn anew, because the piece
  // is another one or the version has changed.
  bool Aim(const Bounds& ground, unsigned version);
  void DrawStill(const std::function<void()>& draw);
  void DrawMoving(const std::vector<Bounds>& boxes, const std::function<void()>& draw);

  void Bind(int unit) const { soft_.Texture.Bind(unit); }
  // Left and upper edge of the piece, and one through its width and depth.
  glm::vec4 Area() const;

 private:
  struct Map {
    Map();
    GlTexture Texture;
    GlFramebuffer Target;
  };
  void Draw(const Map& map, const std::function<void()>& draw);
  void Soften(const Map& from, const Map& to, const std::vector<glm::vec2>& tiles);
  std::vector<glm::vec2> TilesUnder(const std::vector<Bounds>& boxes) const;

  GlProgram program_, blur_;
  Map still_, softStill_, now_, soft_;
  GlVertexArray tileArray_;
  GlBuffer tiles_;
  Bounds ground_;
  unsigned version_ = 0;
};

// The box with the ground that its shadow may reach.
Bounds WithShadow(const Bounds& box);

}  // namespace engine
