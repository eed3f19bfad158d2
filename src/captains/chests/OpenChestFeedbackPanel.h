// A chest falls from above, shakes and opens. Then another panel shows its cards.
#pragma once

#include "captains/ChestInterfaces.h"
#include "panels/Panel.h"

namespace captains {

class OpenChestFeedbackPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "open_chest_panel";
  using PanelView::PanelView;
};

class OpenChestFeedbackPanelController final : public panels::PanelController<OpenChestFeedbackPanelView> {
 public:
  OpenChestFeedbackPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                   IOpenChestFeedbackModel& feedback, IChestCardFeedbackModel& cardFeedback,
                                   const IChestVisualResourcesProvider& chests);

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;
  void HandleCloseButton() override;  // opens the panel of the cards

  IOpenChestFeedbackModel& feedback_;
  IChestCardFeedbackModel& cardFeedback_;
  const IChestVisualResourcesProvider& chests_;
  std::optional<ChestOpenedEvent> opened_;  // set until its cards are shown
};

}  // namespace captains
