// The rewards of a season. They are reached while it runs, and can be claimed until the next one starts.
#pragma once

#include <deque>

#include "events/season/SeasonPassPersistence.h"
#include "items/Interfaces.h"

namespace events {

class RewardProcessor;
class SeasonPassData;

class SeasonPassRewardModel final : public ISeasonPassRewardModel {
 public:
  SeasonPassRewardModel(SeasonPassPersistence& season, int level, bool isPremium, const items::RewardItem& item, RewardProcessor& processor,
                        foundation::IDisposer& disposer);

  int Level() const override { return record_.ObjectiveId(); }
  bool IsPremium() const override { return isPremium_; }
  const items::RewardItem& RewardItem() const override { return item_; }
  const foundation::ReactiveProperty<bool>& IsLocked() const override { return isLocked_; }
  const foundation::ReactiveProperty<bool>& IsReached() const override { return record_.IsCompleted(); }
  const foundation::ReactiveProperty<bool>& IsClaimed() const override { return record_.IsClaimed(); }
  void Reach() { record_.SetIsCompleted(true); }
  void Claim() override;

 private:
  ObjectivePersistence& record_;
  const bool isPremium_;
  const items::RewardItem item_;
  RewardProcessor& processor_;
  foundation::ReactiveProperty<bool> isLocked_;
};

class SeasonPassRewardModelPool final : public ISeasonPassRewardModelPool {
 public:
  SeasonPassRewardModelPool(SeasonPassPersistence& season, const SeasonPassData& data, const items::IGameItemData& items,
                            items::IGameItemCollectionModel& owned, RewardProcessor& processor, foundation::IDisposer& disposer);

  const std::vector<ISeasonPassRewardModel*>& RewardModels() const override { return models_; }
  ISeasonPassRewardModel& GetRewardModel(int level, bool isPremium) override;
  void ClaimAll() override;
  const foundation::ReactiveProperty<bool>& ClaimedAll() const { return claimedAll_; }                  // apart from locked ones
  const foundation::ReactiveProperty<bool>& ClaimedAllAchieved() const { return claimedAllAchieved_; }  // apart from locked ones

  void ReachUpTo(int points);

 private:
  const SeasonPassData& data_;
  std::deque<SeasonPassRewardModel> all_;
  std::vector<ISeasonPassRewardModel*> models_;
  foundation::ReactiveProperty<bool> claimedAll_, claimedAllAchieved_;
};

using SeasonPassRewardModelPoolFactory = foundation::Factory<SeasonPassRewardModelPool(SeasonPassPersistence&, foundation::IDisposer&)>;

}  // namespace events
