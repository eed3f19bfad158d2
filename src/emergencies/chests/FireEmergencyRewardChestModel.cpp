#include "emergencies/chests/FireEmergencyRewardChestModel.h"

#include "captains/ChestInterfaces.h"
#include "economy/Types.h"
#include "emergencies/chests/FireEmergencyBattleRewardStrategy.h"
#include "emergencies/chests/WonChests.h"
#include "foundation/ReactiveProperty.h"

namespace emergencies {

FireEmergencyRewardChestModel::FireEmergencyRewardChestModel(int chestId, RewardedChestHandlingOption option,
                                                             const captains::ICaptainChestData& data, WonChests& chests,
                                                             const FireEmergencyBattleRewardStrategy& strategy,
                                                             IFireEmergencyFeatureModel& emergencies)
    : chestId_(chestId),
      option_(option),
      skipUnlockCost_(data.GetGemCost(chestId) * WonChests::PriceShare * economy::CashPerGem),
      chests_(chests),
      emergencies_(emergencies),
      slot_(strategy.FindSlot(chestId)) {
  if (!slot_) return;
  former_ = slot_->ChestId().Value();
  slot_->AssignChest(chestId);
}

void FireEmergencyRewardChestModel::Open(foundation::IDisposer& owner, std::function<void()> onCompleted) {
  if (emergencies_.LastBattleRewardChest() != this || !chests_.CanBeOpened() || !chests_.Pay(chestId_, skipUnlockCost_)) return;
  chests_.Open(chestId_, owner, std::move(onCompleted));
  if (slot_) former_ ? slot_->AssignChest(*former_) : slot_->RemoveChest();
  emergencies_.SetLastBattleRewardedChest({}, RewardedChestHandlingOption::None);
}

}  // namespace emergencies
