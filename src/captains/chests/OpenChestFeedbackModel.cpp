#include "captains/chests/OpenChestFeedbackModel.h"

#include "captains/Interfaces.h"
#include "foundation/ReactiveProperty.h"

namespace captains {

CardsReceivedSnapshot CreateCardsReceivedSnapshot(ICaptainModelPool& captains, const CollectibleGain& gain) {
  const ICaptainModel& captain = captains.GetCaptain(gain.Identifier);
  return {gain, captain.Level().Value(), captain.CardsAmountTotal().Value()};
}

bool OpenChestFeedbackModel::TryShowDeferredFeedback(int chestId) {
  auto& waiting = deferred_[chestId];
  if (waiting.empty()) return false;
  const ChestOpenedEvent opened{chestId, std::move(waiting.front())};
  waiting.pop();
  showFeedback_.Publish(opened);
  return true;
}

void OpenChestFeedbackModel::PublishChestOpened(int chestId, const std::vector<CollectibleGain>& gains) {
  CardsReceivedEvent event;
  for (const CollectibleGain& gain : gains) event.CardsReceived.push_back(CreateCardsReceivedSnapshot(captains_, gain));
  if (deferFeedback_) deferred_[chestId].push(event.CardsReceived);
  cardsReceived_.Publish(event);
}

}  // namespace captains
