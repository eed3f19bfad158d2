#include "engine/ui/Canvas.h"

#include <algorithm>

#include "engine/ui/Interface.h"

namespace engine {
namespace {

constexpr float RoomForAList = 900;  // units; a panel with a list is enlarged at least until only this height is left

}  // namespace

Canvas::Canvas(Interface& interface, const ElementTemplate& node)
    : Element(interface, node), layer_(node.Base.Layer), order_(node.Base.Order) {
  interface.canvases_.push_back(this);
}

void Canvas::Dispose() {
  if (!IsDisposed()) std::erase(interface_.canvases_, this);
  Element::Dispose();
}

const Canvas* Canvas::Around() const { return Parent() ? Parent()->FindCanvas() : nullptr; }

SortingLayer Canvas::Layer() const {
  if (layer_) return *layer_;
  return Around() ? Around()->Layer() : SortingLayer::Default;
}

int Canvas::Order() const {
  if (order_) return *order_;
  return Around() ? Around()->Order() : 0;
}

void Canvas::PlaceOnScreen(glm::vec2 size, float most) {
  if (Look().Zooms > 0 && (dirty_ || most != most_)) {
    most_ = most;
    float height = 1;
    for (Element* child : children_)
      if (child->TakesRoom()) height = std::max(height, child->Measure(size.x).y);
    const float least = GivesWay() ? std::min(most, size.y / RoomForAList) : 1;
    SetScale(std::clamp(Look().Zooms * size.y / height, least, most));
  }
  const glm::vec2 inside = size / Scale();
  Place({(size.x - inside.x) / 2, (size.y - inside.y) / 2, inside.x, inside.y});
}

bool Canvas::IsApart() const { return !Around() || Around()->Layer() != Layer() || Around()->Order() != Order(); }

}  // namespace engine
