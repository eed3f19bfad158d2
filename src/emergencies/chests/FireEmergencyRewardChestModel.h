#pragma once

#include "emergencies/Interfaces.h"
#include "foundation/Context.h"

namespace captains {
class ICaptainChestData;
}

namespace emergencies {

class FireEmergencyBattleRewardStrategy;
class WonChests;

// With a free slot the chest is in there from the beginning: whatever happens to the game, it isn't lost.
class FireEmergencyRewardChestModel final : public IFireEmergencyRewardChestModel {
 public:
  FireEmergencyRewardChestModel(int chestId, RewardedChestHandlingOption option, const captains::ICaptainChestData& data, WonChests& chests,
                                const FireEmergencyBattleRewardStrategy& strategy, IFireEmergencyFeatureModel& emergencies);

  int RewardedChestId() const override { return chestId_; }
  bool RewardProcessed() const override { return !emergencies_.LastBattleRewardChest(); }
  double SkipUnlockCost() const override { return skipUnlockCost_; }
  RewardedChestHandlingOption HandlingOption() const override { return option_; }
  void Open(foundation::IDisposer& owner, std::function<void()> onCompleted) override;
  void MarkAsProcessed() override { emergencies_.SetLastBattleRewardedChest({}, RewardedChestHandlingOption::None); }

 private:
  const int chestId_;
  const RewardedChestHandlingOption option_;
  const double skipUnlockCost_;
  WonChests& chests_;
  IFireEmergencyFeatureModel& emergencies_;
  IFireEmergencyChestSlotModel* slot_ = nullptr;
};

using FireEmergencyRewardChestModelFactory =
    foundation::Factory<IFireEmergencyRewardChestModel(int chestId, RewardedChestHandlingOption, foundation::IDisposer&)>;

}  // namespace emergencies
