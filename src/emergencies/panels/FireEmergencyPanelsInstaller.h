#pragma once

#include "foundation/Forward.h"

namespace emergencies {

// For one level: the fires of the day, their chests, and whatever outlives a battle.
struct FireEmergencyPanelsInstaller {
  static void Install(foundation::Context& level);
};
// For one battle: the choice of captains, how the fight stands, and how it ended.
struct BattlePanelsInstaller {
  static void Install(foundation::Context& battle);
};

}  // namespace emergencies
