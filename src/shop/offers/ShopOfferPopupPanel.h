// Shows a discounted offer. It opens by itself once, when the discount begins.
#pragma once

#include "items/Forward.h"
#include "panels/Panel.h"

namespace shop {

class IapShopItems;

class ShopOfferPopupPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "shop_offer_popup_panel";
  using PanelView::PanelView;
};

class ShopOfferPopupPanelController final : public panels::PanelController<ShopOfferPopupPanelView> {
 public:
  ShopOfferPopupPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer, IapShopItems& items)
      : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop), items_(items) {}

  void ShowOffer(items::IIapPackageModel& package);

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;

  IapShopItems& items_;
  items::IIapPackageModel* package_ = nullptr;
};

}  // namespace shop
