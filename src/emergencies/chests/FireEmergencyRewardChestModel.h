#pragma once

#include "captains/Forward.h"
#include "emergencies/Interfaces.h"
#include "foundation/Context.h"

namespace emergencies {

class FireEmergencyBattleRewardStrategy;
class WonChests;

// The chest is put into its slot at once, so that it isn't lost if the game is killed.
class FireEmergencyRewardChestModel final : public IFireEmergencyRewardChestModel {
 public:
  FireEmergencyRewardChestModel(int chestId, RewardedChestHandlingOption option, const captains::ICaptainChestData& data, WonChests& chests,
                                const FireEmergencyBattleRewardStrategy& strategy, IFireEmergencyFeatureModel& emergencies);

  double SkipUnlockCost() const override { return skipUnlockCost_; }
  RewardedChestHandlingOption HandlingOption() const override { return option_; }
  void Open(foundation::IDisposer& owner, std::function<void()> onCompleted) override;

 private:
  const int chestId_;
  const RewardedChestHandlingOption option_;
  const double skipUnlockCost_;
  WonChests& chests_;
  IFireEmergencyFeatureModel& emergencies_;
  IFireEmergencyChestSlotModel* const slot_;  // null if no slot takes the chest
  std::optional<int> former_;                 // the chest that was in the slot before
};

using FireEmergencyRewardChestModelFactory =
    foundation::Factory<IFireEmergencyRewardChestModel(int chestId, RewardedChestHandlingOption, foundation::IDisposer&)>;

}  // namespace emergencies
