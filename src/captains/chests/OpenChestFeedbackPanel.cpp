#include "captains/chests/OpenChestFeedbackPanel.h"

#include "captains/chests/ChestOpening.h"

namespace captains {

OpenChestFeedbackPanelController::OpenChestFeedbackPanelController(const panels::PanelControllerDependencies& panels,
                                                                   foundation::IDisposer& disposer, IOpenChestFeedbackModel& feedback,
                                                                   IChestCardFeedbackModel& cardFeedback,
                                                                   const IChestVisualResourcesProvider& chests,
                                                                   const panels::IOpenedPanelProvider& openPanels)
    : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop),
      feedback_(feedback),
      cardFeedback_(cardFeedback),
      chests_(chests),
      openPanels_(openPanels),
      chest_(disposer) {
  feedback.OnShowFeedback().Subscribe(disposer, [this](const ChestsOpenedEvent& opened) {
    if (opened.CardsReceived.empty()) return cardFeedback_.ShowCardFeedback({});
    opened_ = opened;
    next_ = 0;
    Open();
  });
}

// Closed from outside, the cards aren't shown any more. The next reward waits for a word of it.
void OpenChestFeedbackPanelController::InitializeView() {
  View().OnPanelStartedClosing().Subscribe(Disposer(), [this] {
    chest_.Reset();
    if (std::exchange(opened_, std::nullopt)) feedback_.CompleteFeedback();
  });
}

void OpenChestFeedbackPanelController::ShowNext() {
  if (!opened_) return;
  if (next_ == opened_->Chests.size()) {
    const CardsReceivedEvent cards{std::exchange(opened_, std::nullopt)->CardsReceived};
    Close(true);
    return cardFeedback_.ShowCardFeedback(cards);
  }
  chest_.Reset();
  const ChestAmount& chest = opened_->Chests[next_++];
  chests_.ShowChest(chest_, View().Canvas(), chest.ChestId, chest.Amount);
  // A panel may have opened over it meanwhile, which would close with it.
  ChestOpening(View().Canvas(), Tweens(), chest_).FallAndOpen([this] {
    const auto isOnTop = openPanels_.ObserveIsPanelTop<OpenChestFeedbackPanelView>().Where([](bool is) { return is; });
    isOnTop.First().Subscribe(chest_, [this] { ShowNext(); });
  });
}

}  // namespace captains
