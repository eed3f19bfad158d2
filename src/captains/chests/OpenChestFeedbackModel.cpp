#include "captains/chests/OpenChestFeedbackModel.h"

#include <algorithm>

#include "captains/Interfaces.h"
#include "foundation/ReactiveProperty.h"

namespace captains {
namespace {

int CaptainOf(const CardsReceivedSnapshot& cards) { return cards.Gains.Identifier; }

// Later cards come last: the captain stays as they have left him.
void AddUp(std::vector<CardsReceivedSnapshot>& sums, const std::vector<CardsReceivedSnapshot>& later) {
  for (CardsReceivedSnapshot cards : later) {
    const auto same = std::ranges::find(sums, CaptainOf(cards), CaptainOf);
    if (same == sums.end()) {
      sums.push_back(cards);
    } else {
      cards.Gains.AmountParts += same->Gains.AmountParts;
      *same = cards;
    }
  }
}

}  // namespace

CardsReceivedSnapshot CreateCardsReceivedSnapshot(ICaptainModelPool& captains, const CollectibleGain& gain) {
  const ICaptainModel& captain = captains.GetCaptain(gain.Identifier);
  return {gain, captain.Level().Value(), captain.CardsAmountTotal().Value()};
}

bool OpenChestFeedbackModel::TryShowDeferredFeedback(const std::vector<ChestAmount>& chests) {
  ChestsOpenedEvent event;
  for (const ChestAmount& chest : chests) {
    auto& waiting = deferred_[chest.ChestId];
    int opened = 0;
    for (; opened < chest.Amount && !waiting.empty(); ++opened) {
      AddUp(event.CardsReceived, waiting.front());
      waiting.pop();
    }
    if (opened > 0) event.Chests.push_back({chest.ChestId, opened});
  }
  if (event.Chests.empty()) return false;
  showFeedback_.Publish(event);
  return true;
}

void OpenChestFeedbackModel::PublishChestOpened(int chestId, const std::vector<CollectibleGain>& gains) {
  CardsReceivedEvent event;
  for (const CollectibleGain& gain : gains) event.CardsReceived.push_back(CreateCardsReceivedSnapshot(captains_, gain));
  if (deferFeedback_) deferred_[chestId].push(event.CardsReceived);
  cardsReceived_.Publish(event);
}

}  // namespace captains
