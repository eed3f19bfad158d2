// A way through points in space. A share that grows evenly moves along it at an even speed.
//
//   tweens.To(disposer, 0.f, 1.f, path.Length() / speed, [this, path](float share) {
//     truck_.SetPosition(path.At(share));
//     truck_.LookAlong(path.Ahead(share));
//   }, Ease::Linear);
#pragma once

#include <glm/vec3.hpp>
#include <vector>

namespace engine {

class Path {
 public:
  enum class Kind { Straight, Curved };
  explicit Path(const std::vector<glm::vec3>& points, Kind kind = Kind::Straight);

  float Length() const { return lengths_.back(); }
  // A share outside 0 to 1 returns the nearer end.
  glm::vec3 At(float share) const;
  // The direction of the way at this share, of length 1; zero if the path has no length.
  glm::vec3 Ahead(float share) const;

 private:
  std::vector<glm::vec3> points_;
  std::vector<float> lengths_;  // from the start to each point
};

}  // namespace engine
