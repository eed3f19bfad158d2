#pragma once

#include "emergencies/battle/BattleData.h"

namespace foundation {
class Context;
}

namespace emergencies {

// All that exists only during a battle.
struct BattleInstaller {
  static void Install(foundation::Context& battle, const FireEmergencyBattleData& data);
};

}  // namespace emergencies
