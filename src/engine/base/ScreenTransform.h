// Maps the positions of nested interface elements to the screen: moved, scaled and rotated.
#pragma once

#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include "engine/base/Geometry.h"

namespace engine {

struct ScreenTransform {
  glm::vec2 Origin{0};
  glm::vec2 Axis{1, 0};  // one unit to the right, as it is on the screen

  bool IsTurned() const { return Axis.y != 0; }
  float Scale() const { return IsTurned() ? glm::length(Axis) : Axis.x; }
  glm::vec2 Map(glm::vec2 point) const {
    return Origin + glm::vec2(point.x * Axis.x - point.y * Axis.y, point.x * Axis.y + point.y * Axis.x);
  }
  // The upright rectangle around the mapped box.
  Rect Map(const Rect& box) const {
    const glm::vec2 centre = Map(box.Centre()), across = glm::abs(Axis);
    const glm::vec2 half = glm::vec2(across.x * box.Width + across.y * box.Height, across.y * box.Width + across.x * box.Height) / 2.f;
    return {centre.x - half.x, centre.y - half.y, half.x * 2, half.y * 2};
  }

  void Move(glm::vec2 by) { Origin = Map(by); }
  // Scales and rotates around a point, which stays in place. Positive degrees turn clockwise.
  void Turn(glm::vec2 around, float scale, float degrees) {
    const glm::vec2 centre = Map(around);
    const float c = std::cos(glm::radians(degrees)) * scale, s = std::sin(glm::radians(degrees)) * scale;
    Axis = {Axis.x * c - Axis.y * s, Axis.x * s + Axis.y * c};
    Origin += centre - Map(around);
  }
  glm::vec2 Unmap(glm::vec2 point) const {
    const glm::vec2 from = (point - Origin) / std::max(1e-9f, glm::dot(Axis, Axis));
    return {from.x * Axis.x + from.y * Axis.y, from.y * Axis.x - from.x * Axis.y};
  }
};

}  // namespace engine
