// An icon from assets/icons, as large as its box allows.
#pragma once

#include "engine/ui/Element.h"

namespace engine {

class Image final : public Element {
 public:
  static constexpr ElementTemplate::Kind Made = ElementTemplate::Kind::Image;
  using Element::Element;
  // One that doesn't exist is logged and shown as a question mark.
  void SetIcon(std::string_view name);
  std::string_view Icon() const;
  void SetColor(Color tint) { Change(&Style::Tint, tint); }
  // So many times as wide as usual, whatever its box.
  void SetStretch(float width) { stretch_ = width; }

 private:
  bool IsEmpty() const override { return Look().Icon < 0; }
  void DrawInside(Painter& painter) const override;

  float stretch_ = 1;
};

}  // namespace engine
