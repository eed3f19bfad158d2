#include "captains/chests/OpenChestFeedbackPanel.h"

#include "captains/chests/ChestOpening.h"

namespace captains {

OpenChestFeedbackPanelController::OpenChestFeedbackPanelController(const panels::PanelControllerDependencies& panels,
                                                                   foundation::IDisposer& disposer, IOpenChestFeedbackModel& feedback,
                                                                   IChestCardFeedbackModel& cardFeedback,
                                                                   const IChestVisualResourcesProvider& chests,
                                                                   const panels::IOpenedPanelProvider& openPanels)
    : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop),
      cardFeedback_(cardFeedback),
      chests_(chests),
      openPanels_(openPanels) {
  feedback.OnShowFeedback().Subscribe(disposer, [this](int chestId, const std::vector<CardsReceivedSnapshot>& cards) {
    cards_ = {cards};
    if (cards.empty()) return cardFeedback_.ShowCardFeedback(cards_);
    chestId_ = chestId;
    Open();
  });
}

void OpenChestFeedbackPanelController::ShowContent(foundation::IDisposer& open) {
  chests_.ShowChest(open, View().Canvas(), chestId_);
  // A panel may have opened over it meanwhile, which would close with it.
  ChestOpening(View().Canvas(), Tweens(), open).FallAndOpen([this, &open] {
    const auto isOnTop = openPanels_.ObserveIsPanelTop<OpenChestFeedbackPanelView>().Where([](bool is) { return is; });
    isOnTop.First().Subscribe(open, [this] { OnFinishedOpeningChest(); });
  });
}

void OpenChestFeedbackPanelController::OnFinishedOpeningChest() {
  Close(true);
  cardFeedback_.ShowCardFeedback(cards_);
}

}  // namespace captains
