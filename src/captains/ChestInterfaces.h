// What the other folders ask of chests and of the cards in them.
//
// Cards are given first and shown afterwards: whoever opens a chest hears of its cards, and hands them to the feedback.
//
//   feedback.OnCardsReceived().First().Subscribe(owner, [&](const CardsReceivedEvent& cards) { cardFeedback.ShowCardFeedback(cards); });
//   chests.Process(chestId);
//
// With the chest itself bursting open before them:
//
//   {
//     const DeferredFeedback deferred(feedback);
//     chests.Process(chestId);
//   }
//   feedback.TryShowDeferredFeedback(chestId);
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "captains/Types.h"
#include "engine/Forward.h"
#include "foundation/Fields.h"
#include "foundation/Forward.h"

namespace captains {

enum class TutorialChestType { InitialTutorialChest = 1 };
constexpr int TutorialChestId = 0;  // of whichever tutorial chest is being opened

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

// The colours of rarities and chests in templates: "rare", "epic", "legendary", "mega", none for the commonest; "cyan" was bought.
void SetLook(engine::Element& element, std::string_view look);
const char* GetRarityLook(CaptainRarity rarity);

struct ChestSettings {
  int ChestId;
  std::string ShortName, LongName;  // terms
  std::string Icon;                 // closed
  std::string Look;                 // see SetLook
  FIELDS(ChestId, ShortName, LongName, Icon, Look)
};

struct ChestsConfig {
  static constexpr std::string_view File = "ChestsConfig";
  std::vector<ChestSettings> Chests;
  const ChestSettings& GetChestSettings(int chestId) const;  // throws std::out_of_range
  FIELDS(Chests)
};

// What a player may know before he opens it.
struct ChestContentDescription {
  int TotalCards;
  std::map<CaptainRarity, int> GuaranteedCardsPerRarity;  // all rarities
};

class IChestVisualResourcesProvider {
 public:
  virtual ~IChestVisualResourcesProvider() = default;
  virtual ChestContentDescription GetChestDescription(int chestId) const = 0;
  // Colours a panel for a chest, and fills in its #name and its chest_contents.
  virtual void ShowChest(foundation::IDisposer& open, engine::Element& panel, int chestId) const = 0;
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

struct ChestOpenedEvent {
  int ChestId;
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
  virtual const foundation::IObservable<ChestOpenedEvent>& OnShowFeedback() const = 0;
  virtual void SetDeferFeedback(bool defer) = 0;          // for DeferredFeedback
  virtual bool TryShowDeferredFeedback(int chestId) = 0;  // the first one that waits; false if none does
  virtual void PublishChestOpened(int chestId, const std::vector<CollectibleGain>& gains) = 0;
  virtual void CompleteFeedback() = 0;
};

// Chests that are opened while it lives wait until TryShowDeferredFeedback asks for them.
class DeferredFeedback {
 public:
  explicit DeferredFeedback(IOpenChestFeedbackModel& feedback) : feedback_(feedback) { feedback.SetDeferFeedback(true); }
  ~DeferredFeedback() { feedback_.SetDeferFeedback(false); }
  DeferredFeedback(const DeferredFeedback&) = delete;
  DeferredFeedback& operator=(const DeferredFeedback&) = delete;

 private:
  IOpenChestFeedbackModel& feedback_;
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
