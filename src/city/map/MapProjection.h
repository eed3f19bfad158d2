// Converts a point of the world to its place on the screen, for the active camera.
#pragma once

#include <cmath>

#include "engine/ui/Interface.h"
#include "engine/world/World.h"
#include "foundation/ContextParts.h"
#include "panels/Interfaces.h"

namespace city {

class MapProjection final : public foundation::Implements<panels::IMapProjection> {
 public:
  MapProjection(const engine::World& world, engine::Interface& interface) : world_(world), interface_(interface) {}

  std::optional<glm::vec2> ToScreen(const glm::vec3& point) const override {
    constexpr float Margin = 150;  // an element outside may still reach onto the screen
    const engine::Camera* const camera = world_.MainCamera();
    if (!camera) return std::nullopt;
    const glm::vec4 seen = camera->Matrix() * glm::vec4(point, 1);
    if (std::abs(seen.z) > seen.w) return std::nullopt;  // behind the camera, or too far away
    const glm::vec2 place = interface_.ToUnits(camera->ToScreen(point)), size = interface_.Size();
    if (!engine::Rect{0, 0, size.x, size.y}.Inset(-Margin).Contains(place)) return std::nullopt;
    return place;
  }

 private:
  const engine::World& world_;
  engine::Interface& interface_;
};

}  // namespace city
