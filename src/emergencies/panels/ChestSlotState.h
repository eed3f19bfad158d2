#pragma once

#include "emergencies/Interfaces.h"
#include "foundation/ReactiveProperty.h"

namespace emergencies {

// What can be done with a place for a chest.
enum class ChestSlotState {
  Empty = 0,
  NotReady = 1,  // others open first
  CanBeQueued = 2,
  CanBeStarted = 3,
  InProgress = 4,
  InQueue = 5,
  Done = 6,
};

inline foundation::Observable<ChestSlotState> ObserveState(const IFireEmergencyChestSlotModel& slot,
                                                           const IFireEmergencyChestQueueModel& queue) {
  return CombineLatest(
      slot.ChestId(), slot.UnlockState(), slot.IsQueued(), slot.CanBeQueued(), queue.IsAnyChestInProgress(),
      [](std::optional<int> chest, FireEmergencyChestSlotUnlockState unlock, bool isQueued, bool canBeQueued, bool anyUnlocks) {
        using enum ChestSlotState;
        if (!chest) return Empty;
        if (isQueued) return InQueue;
        if (unlock == FireEmergencyChestSlotUnlockState::UnlockFinished) return Done;
        if (unlock == FireEmergencyChestSlotUnlockState::Unlocking) return InProgress;
        return !anyUnlocks ? CanBeStarted : canBeQueued ? CanBeQueued : NotReady;
      });
}

}  // namespace emergencies
