// Where a point of the map is on the screen.
#pragma once

#include "city/map/GameCameraView.h"
#include "engine/ui/Interface.h"
#include "foundation/ContextParts.h"
#include "panels/Interfaces.h"

namespace city {

class MapProjection final : public foundation::Implements<panels::IMapProjection> {
 public:
  MapProjection(GameCameraView& view, engine::Interface& interface) : view_(view), interface_(interface) {}

  std::optional<glm::vec2> ToScreen(const glm::vec3& point) const override {
    constexpr float Margin = 150;  // what stands there may still reach into the picture
    const glm::vec2 place = interface_.ToUnits(view_.Camera().ToScreen(point)), size = interface_.Size();
    if (!view_.Camera().IsEnabled() || !engine::Rect{0, 0, size.x, size.y}.Inset(-Margin).Contains(place)) return std::nullopt;
    return place;
  }

 private:
  GameCameraView& view_;
  engine::Interface& interface_;
};

}  // namespace city
