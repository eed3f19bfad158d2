#include "emergencies/chests/FireEmergencyBattleRewardStrategy.h"

#include <algorithm>
#include <stdexcept>

#include "captains/ChestInterfaces.h"
#include "emergencies/chests/FireEmergencyChestSlotModel.h"

namespace emergencies {

void FireEmergencyBattleRewardStrategy::Reward(IFireEmergencyRewardChestModel& chest) {
  if (chest.RewardProcessed()) return;
  if (chest.HandlingOption() == RewardedChestHandlingOption::CanReplaceOccupiedSlot) {
    IFireEmergencyChestSlotModel* const slot = GetLowestReplaceableSlot(chest.RewardedChestId());
    if (!slot) throw std::logic_error("GetLowestReplaceableSlot could not find a replaceable chest");
    slot->AssignChest(chest.RewardedChestId());
  }
  chest.MarkAsProcessed();
}

RewardedChestHandlingOption FireEmergencyBattleRewardStrategy::GetRewardChestHandlingOptions(int chestId) const {
  if (GetFreeSlot()) return RewardedChestHandlingOption::CanUseFreeSlot;
  if (GetLowestReplaceableSlot(chestId)) return RewardedChestHandlingOption::CanReplaceOccupiedSlot;
  return RewardedChestHandlingOption::WillBeDiscarded;
}

IFireEmergencyChestSlotModel* FireEmergencyBattleRewardStrategy::GetFreeSlot() const {
  const auto free = std::ranges::find_if(slots_.ChestSlots(), [](const auto* slot) { return !slot->ChestId().Value(); });
  return free == slots_.ChestSlots().end() ? nullptr : *free;
}

IFireEmergencyChestSlotModel* FireEmergencyBattleRewardStrategy::GetLowestReplaceableSlot(int chestId) const {
  IFireEmergencyChestSlotModel* lowest = nullptr;
  double cost = data_.GetGemCost(chestId);
  for (IFireEmergencyChestSlotModel* slot : slots_.ChestSlots()) {
    if (!slot->ChestId().Value() || slot->UnlockState().Value() != FireEmergencyChestSlotUnlockState::Locked) continue;
    if (const double its = data_.GetGemCost(*slot->ChestId().Value()); its < cost) {
      lowest = slot;
      cost = its;
    }
  }
  return lowest;
}

}  // namespace emergencies
