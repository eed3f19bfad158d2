#pragma once

#include "city/hud/HudController.h"
#include "shop/Interfaces.h"

namespace city {

// Leads to the top of the shop, as soon as the player may go there.
class ShopButton final {
 public:
  ShopButton(HudView& view, shop::IShopModel& shop, const shop::IShopUnlockModel& unlock, foundation::IEventBus& events,
             foundation::IDisposer& disposer) {
    auto& button = view.Get<engine::Button>("shop");
    unlock.IsUnlocked().Subscribe(disposer, [&button](bool unlocked) { button.SetVisible(unlocked); });
    button.OnButtonClicked().Subscribe(disposer, [&shop, &events] {
      events.Publish(HudButtonPressedEvent{HudButtonType::Shop});
      shop.OpenAt(shop::ShopSection::Default);
    });
  }
};

}  // namespace city
