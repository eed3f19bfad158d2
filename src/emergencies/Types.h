// The daily fire emergencies. The numbers are stored in savegames: never change one.
#pragma once

#include <list>
#include <vector>

#include "foundation/SerializableTime.h"

namespace emergencies {

enum class FireEmergencyChestSlotUnlockState { Locked = 0, Unlocking = 1, UnlockFinished = 2 };

struct FireEmergencyChestSlotSavegame {
  int ChestId = -1;  // below 0: empty
  FireEmergencyChestSlotUnlockState UnlockState = FireEmergencyChestSlotUnlockState::Locked;
  foundation::SerializableDateTime UnlockStartedTimestamp{foundation::MinDateTime, true};
  bool IsQueued = false;
  static void Fields(auto& record, auto&& field) {
    field("ChestId", record.ChestId);
    field("UnlockState", record.UnlockState);
    field("UnlockStartedTimestamp", record.UnlockStartedTimestamp);
    field("IsQueued", record.IsQueued);
  }
};

struct FireEmergencySavegame {
  int CurrentLevel = 1;
  int MedalCount = 0;
  int DifficultyLevel = 0;
  foundation::SerializableDateTime LastResetDate;  // a day, stored without Z
  std::list<FireEmergencyChestSlotSavegame> ChestSlots{4};
  std::vector<int> Captains;
  static void Fields(auto& record, auto&& field) {
    field("CurrentLevel", record.CurrentLevel);
    field("MedalCount", record.MedalCount);
    field("DifficultyLevel", record.DifficultyLevel);
    field("LastResetDate", record.LastResetDate);
    field("ChestSlots", record.ChestSlots);
    field("Captains", record.Captains);
  }
};

}  // namespace emergencies
