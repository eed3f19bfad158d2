// Interfaces of game items for the other folders.
#pragma once

#include <vector>

#include "foundation/Forward.h"
#include "items/Types.h"

namespace items {

// The player's amount of one item: a captain's cards, chests, bought boosts.
class IGameItemModel {
 public:
  virtual ~IGameItemModel() = default;
  virtual int Id() const = 0;
  virtual items::GameItemType GameItemType() const = 0;
  virtual int SubType() const = 0;  // depends on the type: a captain's id, a chest's id, …
  virtual const foundation::ReactiveProperty<double>& Amount() const = 0;
  virtual const foundation::ReactiveProperty<bool>& HasAny() const = 0;
  // The amount never goes below 0.
  virtual void AddAmount(double amount) = 0;
  virtual void DeductAmount(double amount) = 0;
};

class IGameItemCollectionModel {
 public:
  virtual ~IGameItemCollectionModel() = default;
  virtual IGameItemModel& Item(int gameItemId) = 0;  // throws std::out_of_range, also for items that can't be owned
  virtual std::vector<IGameItemModel*> OfType(items::GameItemType type) = 0;
};

struct RewardItem {
  int GameItemId;
  double Amount;
  items::GameItemType GameItemType;
  int SubType;
  bool operator==(const RewardItem&) const = default;
};

// The table of all items that the player can own or receive. Unknown ids throw std::out_of_range.
class IGameItemData {
 public:
  virtual ~IGameItemData() = default;
  virtual const std::vector<int>& ItemIds() const = 0;  // in the order of the table
  virtual items::GameItemType GetItemType(int gameItemId) const = 0;
  virtual int GetItemSubType(int gameItemId) const = 0;
  RewardItem CreateRewardItem(int gameItemId, double amount) const {
    return {gameItemId, amount, GetItemType(gameItemId), GetItemSubType(gameItemId)};
  }
};

// Gives the player items of one type in a special way: a boost starts, a chest opens. To add a processor, bind it.
class IConcreteGameItemProcessor {
 public:
  virtual ~IConcreteGameItemProcessor() = default;
  virtual items::GameItemType GameItemType() const = 0;
  virtual void Process(const RewardItem& item) = 0;
};

// Gives the player won or bought items. Those without a processor are added to the owned items, or logged if they can't be owned.
class IGameItemProcessorFacade {
 public:
  virtual ~IGameItemProcessorFacade() = default;
  virtual void Process(const std::vector<RewardItem>& items) = 0;
};

// The amounts of instant cash rewards, fixed when the player buys them and used when they are given.
class IPendingInstantCashGameItemModel {
 public:
  virtual ~IPendingInstantCashGameItemModel() = default;
  virtual void AddPendingInstantCashForRewardItem(const RewardItem& item, double rewardAmount) = 0;  // replaces an earlier amount
  virtual double ConsumePendingInstantCashForRewardItem(const RewardItem& item) = 0;                 // throws std::out_of_range
  virtual bool DropPendingInstantCashForRewardItem(const RewardItem& item) = 0;  // true if one was left, as after a failed purchase
};

}  // namespace items
