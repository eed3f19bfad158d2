// An icon from assets/icons, as large as its box allows.
#pragma once

#include "engine/ui/Element.h"

namespace engine {

class Image final : public Element {
 public:
  static constexpr ElementTemplate::Kind Made = ElementTemplate::Kind::Image;
  using Element::Element;
  // An unknown icon is logged and shown as a question mark.
  void SetIcon(std::string_view name);
  std::string_view Icon() const;
  // Draws the icon this many times as wide, even beyond its box.
  void SetStretch(float width) { stretch_ = width; }

 private:
  bool IsEmpty() const override { return Look().Icon < 0; }
  void DrawInside(Painter& painter) const override;

  float stretch_ = 1;
};

}  // namespace engine
