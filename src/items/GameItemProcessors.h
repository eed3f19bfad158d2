// Processors for items that the player doesn't keep: they become cash or boost time at once.
#pragma once

#include <map>

#include "economy/Interfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"
#include "items/Interfaces.h"

namespace items {

class GemGameItemProcessor final : public foundation::Implements<IConcreteGameItemProcessor> {
 public:
  explicit GemGameItemProcessor(economy::IGemsPersistence& gems) : gems_(gems) {}
  items::GameItemType GameItemType() const override { return items::GameItemType::Gems; }
  void Process(const RewardItem& item) override { gems_.Gems().Set(gems_.Gems().Value() + item.Amount); }

 private:
  economy::IGemsPersistence& gems_;
};

// Adds the boost's duration once, whatever the amount.
class BoostGameItemProcessor final : public foundation::Implements<IConcreteGameItemProcessor> {
 public:
  BoostGameItemProcessor(economy::ITotalBoostModel& boosts, const economy::ITimedBoostData& data) : boosts_(boosts), data_(data) {}
  items::GameItemType GameItemType() const override { return items::GameItemType::Boost; }
  void Process(const RewardItem& item) override {
    boosts_.AddTimeToTimedBoost(data_.GetDuration(item.SubType), data_.GetFactor(item.SubType));
  }

 private:
  economy::ITotalBoostModel& boosts_;
  const economy::ITimedBoostData& data_;
};

class PendingInstantCashGameItemModel final : public foundation::Implements<IPendingInstantCashGameItemModel> {
 public:
  void AddPendingInstantCashForRewardItem(const RewardItem& item, double rewardAmount) override {
    pending_[item.GameItemId] = rewardAmount;
  }
  double ConsumePendingInstantCashForRewardItem(const RewardItem& item) override {
    const double amount = pending_.at(item.GameItemId);
    pending_.erase(item.GameItemId);
    return amount;
  }
  bool DropPendingInstantCashForRewardItem(const RewardItem& item) override { return pending_.erase(item.GameItemId) > 0; }

 private:
  std::map<int, double> pending_;
};

class InstantCashGameItemProcessor final : public foundation::Implements<IConcreteGameItemProcessor> {
 public:
  InstantCashGameItemProcessor(economy::ICashPersistence& cash, IPendingInstantCashGameItemModel& pending)
      : cash_(cash), pending_(pending) {}
  items::GameItemType GameItemType() const override { return items::GameItemType::InstantCash; }
  void Process(const RewardItem& item) override { cash_.Add(pending_.ConsumePendingInstantCashForRewardItem(item)); }

 private:
  economy::ICashPersistence& cash_;
  IPendingInstantCashGameItemModel& pending_;
};

}  // namespace items
