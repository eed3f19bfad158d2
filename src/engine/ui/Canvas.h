// A canvas covers the screen. Canvases lie over each other by layer, then order, then age.
#pragma once

#include "engine/ui/Element.h"

namespace engine {

// A canvas inside another stays in its place, but can be lifted above other canvases, such as a button that a tutorial shows.
class Canvas final : public Element {
 public:
  static constexpr ElementTemplate::Kind Made = ElementTemplate::Kind::Canvas;
  Canvas(Interface& interface, const ElementTemplate& node);
  void Dispose() override;

  SortingLayer Layer() const;
  int Order() const;
  void SetLayer(SortingLayer layer) { layer_ = layer; }
  void SetOrder(int order) { order_ = order; }

 private:
  friend class Element;
  friend class Interface;
  bool TakesTouch() const override { return Look().Solid || Look().Fill.IsVisible(); }
  const Canvas* Around() const;  // null if no canvas is around it
  bool IsApart() const;          // drawn on its own, not with its parent
  // Enlarges a panel made for upright screens on a wide screen, as far as it fits and at most by the factor `most`.
  void PlaceOnScreen(glm::vec2 size, float most);
  std::optional<SortingLayer> layer_;
  std::optional<int> order_;
  float most_ = 1;
};

}  // namespace engine
