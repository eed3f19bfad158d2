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
  // The first free one, else the one with the cheapest of the chests that wait and are worth less than this one.
  IFireEmergencyChestSlotModel* FindSlot(int chestId) const;

 private:
  const FireEmergencyChestSlotModelPool& slots_;
  const captains::ICaptainChestData& data_;
};

}  // namespace emergencies
