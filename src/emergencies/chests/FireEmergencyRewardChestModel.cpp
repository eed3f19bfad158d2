#include "emergencies/chests/FireEmergencyRewardChestModel.h"

#include "captains/ChestInterfaces.h"
#include "economy/Types.h"
#include "emergencies/chests/FireEmergencyBattleRewardStrategy.h"
#include "emergencies/chests/WonChests.h"

namespace emergencies {

FireEmergencyRewardChestModel::FireEmergencyRewardChestModel(int chestId, RewardedChestHandlingOption option,
                                                             const captains::ICaptainChestData& data, WonChests& chests,
                                                             const FireEmergencyBattleRewardStrategy& strategy,
                                                             IFireEmergencyFeatureModel& emergencies)
    : chestId_(chestId),
      option_(option),
      skipUnlockCost_(data.GetGemCost(chestId) * WonChests::PriceShare * economy::CashPerGem),
      chests_(chests),
      emergencies_(emergencies) {
  if (option != RewardedChestHandlingOption::CanUseFreeSlot) return;
  slot_ = strategy.GetFreeSlot();
  slot_->AssignChest(chestId);
}

void FireEmergencyRewardChestModel::Open(foundation::IDisposer& owner, std::function<void()> onCompleted) {
  if (RewardProcessed() || !chests_.CanBeOpened() || !chests_.Pay(chestId_, skipUnlockCost_)) return;
  chests_.Open(chestId_, owner, std::move(onCompleted));
  if (slot_) slot_->RemoveChest();
  MarkAsProcessed();
}

}  // namespace emergencies
