// Bubbles at the edge of the map that lead to the shop, as listed in ShopBubbleConfig.json. This edition has none.
#pragma once

#include <functional>

#include "city/Forward.h"
#include "engine/Forward.h"
#include "foundation/Disposer.h"
#include "foundation/Forward.h"
#include "items/Forward.h"
#include "shop/ConfigTypes.h"
#include "shop/OfferTypes.h"

namespace shop {

class IShopItemTimerModelFactory;
class IShopUnlockModel;
class ShopOfferPopupPanelController;
class ShopSections;

class ShopBubbles final {
 public:
  struct Services {
    const ShopBubbleConfig& Config;
    const shop::MainShopConfig& MainShopConfig;
    const shop::EventShopConfig& EventShopConfig;
    city::IHudProvider& Hud;
    engine::Interface& Interface;
    const items::IPackageCollectionModel<items::IIapPackageModel>& Packages;
    const ShopSections& Sections;
    items::IShopModel& Shop;
    items::IEventShopModel& EventShop;
    const IShopUnlockModel& Unlock;
    items::IFullscreenIapPackageModel& Fullscreen;
    ShopOfferPopupPanelController& Popup;
    IShopItemTimerModelFactory& Timers;
    const foundation::ILocalizationService& Texts;
    foundation::ILogger& Logger;
  };

  ShopBubbles(const Services& services, foundation::IDisposer& disposer);

  void Add(const ShopBubbleConfig& bubbles);

 private:
  using Condition = foundation::Observable<bool>;

  void AddPackage(const IapPackageBubbleSettings& settings);
  void AddSection(const ShopSectionBubbleSettings& settings);
  void AddDiscountedOffer(const ShopDiscountedOfferBubbleSettings& settings);
  void AddDoubleGems(const std::string& icon);
  engine::Button& Add(const std::string& icon, const Condition& isShown, std::function<void()> open);
  // Null if the package doesn't exist, which is logged.
  items::IIapPackageModel* FindPackage(int iapId) const;

  const Services& services_;
  foundation::IDisposer& disposer_;
};

}  // namespace shop
