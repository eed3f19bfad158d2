// What the other folders ask of game items and packages, and what packages ask of them.
#pragma once

#include <vector>

#include "items/Types.h"

namespace foundation {
template <class T>
class ReactiveProperty;
}

namespace items {

// What packages inside the game are paid with.
class IHardCurrencyModel {
 public:
  virtual ~IHardCurrencyModel() = default;
  virtual const foundation::ReactiveProperty<double>& Amount() = 0;  // of the current city: ask anew after a change of city
  virtual bool TryDeduct(double cost) = 0;                           // false, and nothing is taken, when there is too little
};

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
  virtual IGameItemModel& Item(int gameItemId) = 0;  // throws std::out_of_range
  virtual std::vector<IGameItemModel*> OfType(items::GameItemType type) = 0;
};

struct RewardItem {
  int GameItemId;
  double Amount;
  items::GameItemType GameItemType;
  int SubType;
};

// Gives the player what he has won or bought, each thing in the way of its type.
class IGameItemProcessorFacade {
 public:
  virtual ~IGameItemProcessorFacade() = default;
  virtual void Process(const std::vector<RewardItem>& items) = 0;
};

}  // namespace items
