#pragma once

#include "captains/Forward.h"
#include "emergencies/Interfaces.h"
#include "foundation/Context.h"

namespace emergencies {

class FireEmergencyBattleRewardStrategy;
class WonChests;

// The chest is in its slot from the beginning: whatever happens to the game, it isn't lost.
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
  IFireEmergencyChestSlotModel* const slot_;  // null: none of them takes it
  std::optional<int> former_;                 // what was in there
};

using FireEmergencyRewardChestModelFactory =
    foundation::Factory<IFireEmergencyRewardChestModel(int chestId, RewardedChestHandlingOption, foundation::IDisposer&)>;

}  // namespace emergencies
