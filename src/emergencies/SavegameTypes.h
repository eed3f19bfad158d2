// What the savegame keeps of the fire emergencies. A change needs a migration: see savegame/Types.h.
#pragma once

#include <list>
#include <vector>

#include "emergencies/Types.h"
#include "foundation/Fields.h"
#include "foundation/SerializableTime.h"

namespace emergencies {

struct FireEmergencyChestSlotSavegame {
  int ChestId = -1;  // below 0 if empty
  FireEmergencyChestSlotUnlockState UnlockState = FireEmergencyChestSlotUnlockState::Locked;
  foundation::SerializableDateTime UnlockStartedTimestamp{foundation::MinDateTime, true};
  bool IsQueued = false;
  FIELDS(ChestId, UnlockState, UnlockStartedTimestamp, IsQueued)
};

struct FireEmergencySavegame {
  int CurrentLevel = 1;
  int MedalCount = 0;
  int DifficultyLevel = 0;
  foundation::SerializableDateTime LastResetDate;  // a day, stored without Z
  std::list<FireEmergencyChestSlotSavegame> ChestSlots{4};
  std::vector<int> Captains;
  FIELDS(CurrentLevel, MedalCount, DifficultyLevel, LastResetDate, ChestSlots, Captains)
};

}  // namespace emergencies
