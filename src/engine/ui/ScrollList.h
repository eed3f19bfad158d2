// A list of rows or columns that the player scrolls. It glides on and springs back at both ends.
//
//   list.ScrollTo(row, 0.5f);
#pragma once

#include "engine/ui/Element.h"
#include "foundation/ReactiveProperty.h"

namespace engine {

class ScrollList final : public Element {
 public:
  static constexpr ElementTemplate::Kind Made = ElementTemplate::Kind::List;
  using Element::Element;

  // Scrolls until an element inside, at any depth, is at the beginning of the visible part, or until the end of the list.
  void ScrollTo(const Element& element, float seconds = 0.3f);
  // 0 is the beginning and 1 the end.
  const foundation::ReactiveProperty<float>& Position() const { return position_; }
  void SetPosition(float position);
  void StopMovement();
  // If false, the player can't scroll, but code still can.
  bool Scrollable() const { return scrollable_; }
  void SetScrollable(bool scrollable) { scrollable_ = scrollable; }

 private:
  friend class Interface;
  void PlaceInside(const Rect& inside) override;
  void DrawChildren(Painter& painter) const override;
  bool Advance(float seconds) override;
  glm::vec2 InsideOffset() const override;
  bool ClipsInside() const override { return true; }
  bool TakesTouch() const override { return !Look().Through; }

  bool IsAcross() const { return Look().Flow == Flow::Row; }
  float Along(glm::vec2 vector) const { return IsAcross() ? vector.x : vector.y; }
  float End() const;  // how far it can scroll
  void MoveTo(float scroll);
  // Called for the player's fingers.
  bool Catch();  // returns true if the list was moving
  void Drag(float by);
  void Release();
  void Push(float by);  // for the mouse wheel

  float scroll_ = 0, speed_ = 0, length_ = 0, seen_ = 0;
  float dragged_ = 0;  // since the last step
  bool held_ = false;
  float target_ = 0, from_ = 0, time_ = 0, duration_ = 0;  // of ScrollTo
  bool scrollable_ = true;
  foundation::ReactiveProperty<float> position_{0};
};

}  // namespace engine
