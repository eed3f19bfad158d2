#include "shop/offers/ShopOfferPopupPanel.h"

#include "shop/shelves/IapShopItems.h"

namespace shop {

void ShopOfferPopupPanelController::ShowOffer(items::IIapPackageModel& package) {
  if (View().Visible()) Close(true);
  package_ = &package;
  Open();
}

void ShopOfferPopupPanelController::InitializeView() {
  View().Get("offer").Get<engine::Button>("purchase").OnButtonClicked().Subscribe(Disposer(), [this] { Close(false); });
}

void ShopOfferPopupPanelController::ShowContent(foundation::IDisposer& open) { items_.ShowCombo(open, View().Get("offer"), *package_); }

}  // namespace shop
