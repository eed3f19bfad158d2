#pragma once

#include <cstdint>

#include "foundation/Time.h"

namespace emergencies {

// What a battle is about, as it was when the player came. The day may change meanwhile.
struct FireEmergencyBattleData {
  int DifficultyLevel;
  int Level;
  foundation::DateTime LastResetDate;
  std::uint64_t Seed;  // the same one, the same captains: the same battle
};

}  // namespace emergencies
