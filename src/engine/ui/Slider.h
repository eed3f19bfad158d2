// A progress bar. Its first child is the bar; with arc= in the template it is a ring instead.
#pragma once

#include "engine/ui/Element.h"

namespace engine {

class Slider final : public Element {
 public:
  static constexpr ElementTemplate::Kind Made = ElementTemplate::Kind::Slider;
  using Element::Element;
  float Value() const { return value_; }
  void SetValue(float value);
  void SetMaximum(float maximum);

 private:
  void PlaceInside(const Rect& inside) override;
  void DrawInside(Painter& painter) const override;
  float Share() const;
  float value_ = 0, maximum_ = 1;
};

}  // namespace engine
