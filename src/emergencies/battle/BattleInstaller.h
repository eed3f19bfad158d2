#pragma once

#include "emergencies/battle/BattleData.h"
#include "foundation/Forward.h"

namespace emergencies {

// For one battle: its models, its scene and what moves in it.
struct BattleInstaller {
  static void Install(foundation::Context& battle, const FireEmergencyBattleData& data);
};

}  // namespace emergencies
