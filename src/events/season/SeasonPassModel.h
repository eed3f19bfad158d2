// The savegame's season, and its state by the device's clock.
#pragma once

#include "events/season/SeasonPassRewards.h"

namespace events {

class SeasonPassProgressModel final : public ISeasonPassProgressModel {
 public:
  SeasonPassProgressModel(const foundation::ReactiveProperty<int>& points, const ISeasonPassData& data, foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<int>& CurrentLevel() const override { return level_; }
  const foundation::ReactiveProperty<float>& ProgressToNextLevel() const override { return progress_; }

 private:
  foundation::ReactiveProperty<int> level_;
  foundation::ReactiveProperty<float> progress_;
};

class SeasonPassModel final : public ISeasonPassModel {
 public:
  SeasonPassModel(SeasonPassPersistence& season, const foundation::ReactiveProperty<bool>& isUnlocked,
                  const SeasonPassRewardModelPoolFactory& rewards, const ISeasonPassData& data, const foundation::IClock& clock,
                  foundation::IDisposer& disposer);

  ISeasonPassMetaModel& MetaModel() override { return season_; }
  const foundation::ReactiveProperty<bool>& IsPremium() const override { return season_.IsPremium(); }
  const foundation::ReactiveProperty<double>& RemainingTime() const override { return remaining_; }
  const foundation::ReactiveProperty<bool>& ClaimedAllRewards() const override { return rewards_.ClaimedAll(); }
  const foundation::ReactiveProperty<bool>& ClaimedAllAchievedRewards() const override { return rewards_.ClaimedAllAchieved(); }
  const foundation::ReactiveProperty<bool>& HasSeenAnnouncementPanel() const override { return season_.HasSeenAnnouncement(); }
  const foundation::ReactiveProperty<SeasonPassState>& State() const override { return state_; }
  const foundation::ReactiveProperty<int>& SeasonPoints() const override { return season_.SeasonPoints(); }
  ISeasonPassRewardModelPool& RewardModelPool() override { return rewards_; }
  ISeasonPassProgressModel& ProgressModel() override { return progress_; }

  void Update();  // call it every second

 private:
  SeasonPassState FindState(foundation::DateTime now) const;

  SeasonPassPersistence& season_;
  const foundation::ReactiveProperty<bool>& isUnlocked_;
  const foundation::IClock& clock_;
  SeasonPassRewardModelPool& rewards_;
  SeasonPassProgressModel progress_;
  foundation::ReactiveProperty<double> remaining_;
  foundation::ReactiveProperty<SeasonPassState> state_;
};

using SeasonPassModelFactory = foundation::Factory<SeasonPassModel(
    SeasonPassPersistence&, const foundation::ReactiveProperty<bool>& isUnlocked, foundation::IDisposer&)>;

}  // namespace events
