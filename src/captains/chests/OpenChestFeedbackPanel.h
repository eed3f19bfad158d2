// A chest falls from above, shakes, and bursts open, and so does one of each other kind. Their cards go on in a panel of their own.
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
                                   const IChestVisualResourcesProvider& chests, const panels::IOpenedPanelProvider& openPanels);

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer&) override { ShowNext(); }
  void HandleCloseButton() override { ShowNext(); }
  void ShowNext();

  IOpenChestFeedbackModel& feedback_;
  IChestCardFeedbackModel& cardFeedback_;
  const IChestVisualResourcesProvider& chests_;
  const panels::IOpenedPanelProvider& openPanels_;
  foundation::CustomLifecycle chest_;
  std::optional<ChestsOpenedEvent> opened_;  // while it is open
  std::size_t next_ = 0;
};

}  // namespace captains
