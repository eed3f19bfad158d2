// A sheet that covers the screen. Sheets lie over each other by layer, then order, then age.
#pragma once

#include "engine/ui/Element.h"

namespace engine {

// One inside another stays in its place, but can be lifted above other sheets: a button that a tutorial wants to show.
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
  const Canvas* Around() const;  // null: it lies on the screen itself
  bool IsApart() const;          // drawn on its own, not with its parent
  // A panel made for an upright screen is drawn as large as it can be on a wide one, at most so many times.
  void PlaceOnScreen(glm::vec2 size, float most);
  std::optional<SortingLayer> layer_;
  std::optional<int> order_;
  float most_ = 1;
};

}  // namespace engine
