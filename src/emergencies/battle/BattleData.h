#pragma once

#include <cstdint>

#include "foundation/Time.h"

namespace emergencies {

// The data of a battle, as of its beginning. The day may change before it ends.
struct FireEmergencyBattleData {
  int DifficultyLevel;
  int Level;
  foundation::DateTime LastResetDate;
  std::uint64_t Seed;  // the same seed and captains give the same battle
};

}  // namespace emergencies
