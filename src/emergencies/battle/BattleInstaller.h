#pragma once

#include "emergencies/battle/BattleData.h"
#include "foundation/Forward.h"

namespace emergencies {

// All that exists only during a battle.
struct BattleInstaller {
  static void Install(foundation::Context& battle, const FireEmergencyBattleData& data);
};

}  // namespace emergencies
