// The shadow map, see SolidShaders.h. Nodes at rest are drawn into it again only after they or the view have changed.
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

  // Chooses the part of the ground that the map covers. Returns true if the nodes at rest must be drawn again, because that part or the
  // version has changed.
  bool Aim(const Bounds& ground, unsigned version);
  void DrawStill(const std::function<void()>& draw);
  void DrawMoving(const std::vector<Bounds>& boxes, const std::function<void()>& draw);

  void Bind(int unit) const { soft_.Texture.Bind(unit); }
  // The covered part's left and upper edge, then 1 / width and 1 / depth.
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

// The box together with the ground that its shadow may reach.
Bounds WithShadow(const Bounds& box);

}  // namespace engine
