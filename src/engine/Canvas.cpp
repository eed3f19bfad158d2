#include "engine/Canvas.h"

#include "engine/Interface.h"

namespace engine {

Canvas::Canvas(Interface& interface, const Node& node) : Element(interface, node), layer_(node.Base.Layer), order_(node.Base.Order) {
  interface.canvases_.push_back(this);
}

void Canvas::Dispose() {
  if (!IsDisposed()) std::erase(interface_.canvases_, this);
  Element::Dispose();
}

SortingLayer Canvas::Layer() const {
  if (layer_) return *layer_;
  const Canvas* around = Parent() ? Parent()->FindCanvas() : nullptr;
  return around ? around->Layer() : SortingLayer::Default;
}

int Canvas::Order() const {
  if (order_) return *order_;
  const Canvas* around = Parent() ? Parent()->FindCanvas() : nullptr;
  return around ? around->Order() : 0;
}

void Canvas::SetLayer(SortingLayer layer) { layer_ = layer; }
void Canvas::SetOrder(int order) { order_ = order; }

bool Canvas::IsApart() const {
  const Canvas* around = Parent() ? Parent()->FindCanvas() : nullptr;
  return !around || around->Layer() != Layer() || around->Order() != Order();
}

}  // namespace engine
