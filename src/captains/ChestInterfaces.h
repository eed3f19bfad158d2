// What the other folders ask of chests and of the cards in them.
//
// Cards are given first and shown afterwards: whoever opens a chest hears of its cards, and hands them to the feedback.
//
//   feedback.OnCardsReceived().First().Subscribe(owner, [&](const CardsReceivedEvent& cards) { cardFeedback.ShowCardFeedback(cards); });
//   chests.Process(chestId);
#pragma once

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

#include "captains/Types.h"

namespace foundation {
template <class T>
class IObservable;
template <class T>
class ReactiveProperty;
struct Unit;
}  // namespace foundation

namespace captains {

enum class TutorialChestType { InitialTutorialChest = 1 };

struct CardReward {
  int CaptainId;
  int Amount;  // cards
};

// How many of a chest's cards have that rarity.
struct CaptainCollectibleRarityCondition {
  CaptainRarity Rarity;
  int MinAmount;  // for sure
  int RangeMin;   // of the dice, both included
  int RangeMax;
};

// The tables. A chest that they lack throws std::out_of_range.
class ICaptainChestData {
 public:
  virtual ~ICaptainChestData() = default;
  virtual const std::vector<int>& GetChestIds() const = 0;
  virtual bool HasChest(int chestId) const = 0;
  virtual int GetPartsInChest(int chestId) const = 0;         // cards
  virtual int GetDifferentPartAmount(int chestId) const = 0;  // captains that they are for
  virtual double GetGemCost(int chestId) const = 0;
  virtual std::int64_t GetUnlockTime(int chestId) const = 0;  // seconds
  virtual const std::vector<CaptainCollectibleRarityCondition>& GetRollConditions(int chestId) const = 0;
  virtual const std::vector<CardReward>& GetTutorialChestRewards(TutorialChestType chest) const = 0;
};

struct CollectibleGain {
  int Identifier;   // of the captain
  int AmountParts;  // cards
  bool operator==(const CollectibleGain&) const = default;
};

// A gain, and the captain as he was right after it.
struct CardsReceivedSnapshot {
  CollectibleGain Gains;
  int Level;
  std::int64_t TotalOwnedCardsAmount;
};

struct CardsReceivedEvent {
  std::vector<CardsReceivedSnapshot> CardsReceived;
};

// Opens one chest and gives the player its cards.
class IChestGameItemProcessor {
 public:
  virtual ~IChestGameItemProcessor() = default;
  virtual void Process(int chestId) = 0;
};

// Between cards that were given and the panels that show them.
class IOpenChestFeedbackModel {
 public:
  virtual ~IOpenChestFeedbackModel() = default;
  virtual const foundation::IObservable<CardsReceivedEvent>& OnCardsReceived() const = 0;
  virtual const foundation::IObservable<foundation::Unit>& OnFeedbackComplete() const = 0;  // the player has seen them
  virtual const foundation::IObservable<std::pair<int, std::vector<CardsReceivedSnapshot>>>& OnShowFeedback() const = 0;
  // While it is on, chests wait until TryShowDeferredFeedback asks for them, one by one.
  virtual void SetDeferFeedback(bool defer) = 0;
  virtual bool TryShowDeferredFeedback(int chestId) = 0;
  virtual void PublishChestOpened(int chestId, const std::vector<CollectibleGain>& gains) = 0;
  virtual void CompleteFeedback() = 0;
};

// Shows cards one after the other.
class IChestCardFeedbackModel {
 public:
  virtual ~IChestCardFeedbackModel() = default;
  virtual const foundation::IObservable<CardsReceivedEvent>& TriggerFeedback() const = 0;
  virtual void ShowCardFeedback(const CardsReceivedEvent& cards) = 0;
};

// Whether chests have anything left to give: cards of captains who aren't at the top, and who needn't be bought first.
class IGameUpgradeableCollectiblesProvider {
 public:
  virtual ~IGameUpgradeableCollectiblesProvider() = default;
  virtual bool CanAnybodyTakeCards() const = 0;
};

class ITutorialChestsModel {
 public:
  virtual ~ITutorialChestsModel() = default;
  virtual foundation::ReactiveProperty<std::optional<TutorialChestType>>& AvailableTutorialChest() = 0;
  virtual void PurchaseTutorialChest() = 0;  // free; does nothing when none is available
};

}  // namespace captains
