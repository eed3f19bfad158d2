#pragma once

#include <map>
#include <queue>

#include "captains/ChestInterfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/Subject.h"

namespace captains {

class ICaptainModelPool;

// Call this right after giving the cards.
CardsReceivedSnapshot CreateCardsReceivedSnapshot(ICaptainModelPool& captains, const CollectibleGain& gain);

class OpenChestFeedbackModel final : public foundation::Implements<IOpenChestFeedbackModel> {
 public:
  explicit OpenChestFeedbackModel(ICaptainModelPool& captains) : captains_(captains) {}

  const foundation::IObservable<CardsReceivedEvent>& OnCardsReceived() const override { return cardsReceived_; }
  const foundation::IObservable<foundation::Unit>& OnFeedbackComplete() const override { return feedbackComplete_; }
  const foundation::IObservable<ChestOpenedEvent>& OnShowFeedback() const override { return showFeedback_; }
  void SetDeferFeedback(bool defer) override { deferFeedback_ = defer; }
  bool TryShowDeferredFeedback(int chestId) override;
  void PublishChestOpened(int chestId, const std::vector<CollectibleGain>& gains) override;
  void CompleteFeedback() override { feedbackComplete_.Publish(); }

 private:
  ICaptainModelPool& captains_;
  bool deferFeedback_ = false;
  std::map<int, std::queue<std::vector<CardsReceivedSnapshot>>> deferred_;  // by chest
  foundation::Subject<CardsReceivedEvent> cardsReceived_;
  foundation::Subject<> feedbackComplete_;
  foundation::Subject<ChestOpenedEvent> showFeedback_;
};

class ChestCardFeedbackModel final : public foundation::Implements<IChestCardFeedbackModel> {
 public:
  const foundation::IObservable<CardsReceivedEvent>& TriggerFeedback() const override { return triggerFeedback_; }
  void ShowCardFeedback(const CardsReceivedEvent& cards) override { triggerFeedback_.Publish(cards); }

 private:
  foundation::Subject<CardsReceivedEvent> triggerFeedback_;
};

}  // namespace captains
