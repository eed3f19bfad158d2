#pragma once

#include "captains/Forward.h"
#include "emergencies/Interfaces.h"
#include "foundation/ContextParts.h"

namespace emergencies {

class FireEmergencyChestSlotModelPool;

class FireEmergencyBattleRewardStrategy final : public foundation::Implements<IFireEmergencyBattleRewardStrategy> {
 public:
  FireEmergencyBattleRewardStrategy(const FireEmergencyChestSlotModelPool& slots, const captains::ICaptainChestData& data)
      : slots_(slots), data_(data) {}

  RewardedChestHandlingOption GetRewardChestHandlingOptions(int chestId) const override;
  // The first free slot, otherwise the one with the cheapest waiting chest, if that is worth less than this chest. Null if there is none.
  IFireEmergencyChestSlotModel* FindSlot(int chestId) const;

 private:
  const FireEmergencyChestSlotModelPool& slots_;
  const captains::ICaptainChestData& data_;
};

}  // namespace emergencies
