// Boxes and rays in the world. One unit is about a metre, y points up.
//
//   if (auto point = camera.RayThrough(pixel).OnGround()) Walk(*point);
#pragma once

#include <glm/mat4x4.hpp>
#include <glm/vec3.hpp>
#include <optional>

namespace engine {

// A box along the world's axes.
struct Bounds {
  glm::vec3 Centre{0}, Size{0};

  static Bounds Between(glm::vec3 low, glm::vec3 high) { return {(low + high) * 0.5f, high - low}; }
  glm::vec3 Min() const { return Centre - Size * 0.5f; }
  glm::vec3 Max() const { return Centre + Size * 0.5f; }
  bool IsEmpty() const { return Centre == glm::vec3(0) && Size == glm::vec3(0); }
  bool Contains(glm::vec3 point) const;
  // Grows to include the other box. Empty boxes don't count.
  void Encapsulate(const Bounds& other);
  // The upright box around the transformed one.
  Bounds Transformed(const glm::mat4& transform) const;

  bool operator==(const Bounds&) const = default;
};

struct RayHit {
  float Distance = 0;
  glm::vec3 Point{0};
};

struct Ray {
  glm::vec3 Origin{0}, Direction{0, -1, 0};  // Direction has length 1

  // Where the ray meets the level plane at this height. Empty if it runs parallel to the plane or away from it.
  std::optional<glm::vec3> OnGround(float height = 0) const;
  // Where the ray enters the transformed box. Empty if it misses the box or starts inside.
  std::optional<RayHit> Enters(const Bounds& box, const glm::mat4& transform) const;
};

// The space that a camera sees.
class Frustum {
 public:
  explicit Frustum(const glm::mat4& matrix);
  // Near the frustum's corners, a box that lies outside may count as seen.
  bool Sees(const Bounds& box) const;

 private:
  glm::vec4 planes_[6];
};

}  // namespace engine
