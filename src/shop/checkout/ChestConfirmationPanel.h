// Shows a chest, its content and its price. Once bought, the chest opens in this panel.
#pragma once

#include "captains/ChestInterfaces.h"
#include "city/Forward.h"
#include "economy/Forward.h"
#include "items/Forward.h"
#include "panels/Forward.h"
#include "panels/Panel.h"

namespace shop {

struct ShopPackagesConfig;

class ChestConfirmationPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "chest_confirmation_panel";
  using PanelView::PanelView;
  engine::Button& PurchaseButton = Get<engine::Button>("purchase");
};

class ChestConfirmationPanelController final : public panels::PanelController<ChestConfirmationPanelView> {
 public:
  ChestConfirmationPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                   const ShopPackagesConfig& config, const captains::IChestVisualResourcesProvider& chests,
                                   const captains::IGameUpgradeableCollectiblesProvider& captains, captains::ITutorialChestsModel& lesson,
                                   captains::IOpenChestFeedbackModel& feedback, captains::IChestCardFeedbackModel& cardFeedback,
                                   economy::INotEnoughCashBanner& notEnoughCash, panels::ITextBannerService& banner,
                                   const city::CitySettingsBase& city);

  void ShowFor(items::IIgpPackageModel& package);

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;
  void HandleCloseButton() override;
  void Purchase();
  void ShowCards();
  bool IsFree() const;

  const ShopPackagesConfig& config_;
  const captains::IChestVisualResourcesProvider& chests_;
  const captains::IGameUpgradeableCollectiblesProvider& captains_;
  captains::ITutorialChestsModel& lesson_;
  captains::IOpenChestFeedbackModel& feedback_;
  captains::IChestCardFeedbackModel& cardFeedback_;
  economy::INotEnoughCashBanner& notEnoughCash_;
  panels::ITextBannerService& banner_;
  const city::CitySettingsBase& city_;
  items::IIgpPackageModel* package_ = nullptr;
  foundation::CustomLifecycle opening_;
  std::optional<captains::CardsReceivedEvent> cards_;  // received, but not shown yet
};

}  // namespace shop
