// Asks before boosts and cash are bought, so that a tap on the shelf can't buy them.
#pragma once

#include <functional>

#include "city/Forward.h"
#include "economy/Forward.h"
#include "items/Forward.h"
#include "panels/Panel.h"

namespace shop {

struct PurchaseConfirmation {
  std::string Image;
  std::string Look;  // see captains::SetLook
  foundation::Observable<std::string> Description;
  items::IIgpPackageModel& Package;
  std::function<void()> OnConfirmed;  // buys the package
};

class PurchaseConfirmationPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "purchase_confirmation_panel";
  using PanelView::PanelView;
  engine::Button& ConfirmButton = Get<engine::Button>("confirm");
};

class PurchaseConfirmationPanelController final : public panels::PanelController<PurchaseConfirmationPanelView> {
 public:
  PurchaseConfirmationPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                      economy::INotEnoughCashBanner& notEnoughCash, const city::CitySettingsBase& city)
      : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop), notEnoughCash_(notEnoughCash), city_(city) {}

  void RequestConfirmation(PurchaseConfirmation request);

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;
  void Confirm();

  economy::INotEnoughCashBanner& notEnoughCash_;
  const city::CitySettingsBase& city_;
  std::optional<PurchaseConfirmation> request_;
};

}  // namespace shop
