#pragma once

#include "city/HudInterfaces.h"
#include "city/hud/HudController.h"

namespace city {

class HudButtons final : public foundation::Implements<IHudButtons> {
 public:
  explicit HudButtons(HudView& view) : view_(view) {}

  engine::Element& GetButton(HudButtonType type) override {
    constexpr const char* Names[] = {"settings", "statistics", "shop", "captains", "fire_emergency", "cities"};
    return view_.Get(Names[static_cast<std::size_t>(type)]);
  }

 private:
  HudView& view_;
};

}  // namespace city
