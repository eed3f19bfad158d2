#include "emergencies/chests/FireEmergencyBattleRewardStrategy.h"

#include "captains/ChestInterfaces.h"
#include "emergencies/chests/FireEmergencyChestSlotModel.h"

namespace emergencies {

RewardedChestHandlingOption FireEmergencyBattleRewardStrategy::GetRewardChestHandlingOptions(int chestId) const {
  const IFireEmergencyChestSlotModel* const slot = FindSlot(chestId);
  if (!slot) return RewardedChestHandlingOption::WillBeDiscarded;
  return slot->ChestId().Value() ? RewardedChestHandlingOption::CanReplaceOccupiedSlot : RewardedChestHandlingOption::CanUseFreeSlot;
}

IFireEmergencyChestSlotModel* FireEmergencyBattleRewardStrategy::FindSlot(int chestId) const {
  IFireEmergencyChestSlotModel* lowest = nullptr;
  double cost = data_.GetGemCost(chestId);
  for (IFireEmergencyChestSlotModel* slot : slots_.ChestSlots()) {
    const std::optional<int> held = slot->ChestId().Value();
    if (!held) return slot;
    if (slot->UnlockState().Value() != FireEmergencyChestSlotUnlockState::Locked || data_.GetGemCost(*held) >= cost) continue;
    lowest = slot;
    cost = data_.GetGemCost(*held);
  }
  return lowest;
}

}  // namespace emergencies
