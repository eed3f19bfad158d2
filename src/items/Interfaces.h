// What the other folders ask of game items and packages, and what packages ask of them.
#pragma once

#include <vector>

#include "foundation/Forward.h"
#include "items/Types.h"

namespace items {

// How much the player has of one thing: cards of a captain, chests, boosts.
class IGameItemModel {
 public:
  virtual ~IGameItemModel() = default;
  virtual int Id() const = 0;
  virtual items::GameItemType GameItemType() const = 0;
  virtual int SubType() const = 0;  // a captain's id, a chest's id, … by the type
  virtual const foundation::ReactiveProperty<double>& Amount() const = 0;
  virtual const foundation::ReactiveProperty<bool>& HasAny() const = 0;
  virtual void AddAmount(double amount) = 0;     // never below 0, as is
  virtual void DeductAmount(double amount) = 0;  // this
};

class IGameItemCollectionModel {
 public:
  virtual ~IGameItemCollectionModel() = default;
  virtual IGameItemModel& Item(int gameItemId) = 0;  // throws std::out_of_range, also for what is used up as soon as it is given
  virtual std::vector<IGameItemModel*> OfType(items::GameItemType type) = 0;
};

struct RewardItem {
  int GameItemId;
  double Amount;
  items::GameItemType GameItemType;
  int SubType;
  bool operator==(const RewardItem&) const = default;
};

// All that a player can own or be given.
class IGameItemData {
 public:
  virtual ~IGameItemData() = default;
  virtual const std::vector<int>& ItemIds() const = 0;                // in the order of the table
  virtual items::GameItemType GetItemType(int gameItemId) const = 0;  // throws std::out_of_range, as the next one does
  virtual int GetItemSubType(int gameItemId) const = 0;
  RewardItem CreateRewardItem(int gameItemId, double amount) const {
    return {gameItemId, amount, GetItemType(gameItemId), GetItemSubType(gameItemId)};
  }
};

// Gives the player things of one type in a way of their own: a boost starts, a chest opens. Bind one, and it is asked.
class IConcreteGameItemProcessor {
 public:
  virtual ~IConcreteGameItemProcessor() = default;
  virtual items::GameItemType GameItemType() const = 0;
  virtual void Process(const RewardItem& item) = 0;
};

// Gives the player what he has won or bought. What has no way of its own is added to what he owns, or logged if it can't be owned.
class IGameItemProcessorFacade {
 public:
  virtual ~IGameItemProcessorFacade() = default;
  virtual void Process(const std::vector<RewardItem>& items) = 0;
};

// What a reward of instant cash is worth, from the moment when the player agreed to buy it.
class IPendingInstantCashGameItemModel {
 public:
  virtual ~IPendingInstantCashGameItemModel() = default;
  virtual void AddPendingInstantCashForRewardItem(const RewardItem& item, double rewardAmount) = 0;  // in the place of an older sum
  virtual double ConsumePendingInstantCashForRewardItem(const RewardItem& item) = 0;                 // throws std::out_of_range
  virtual bool DropPendingInstantCashForRewardItem(const RewardItem& item) = 0;  // true if it was still there: nobody has bought it
};

}  // namespace items
