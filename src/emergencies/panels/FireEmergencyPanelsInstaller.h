#pragma once

#include "foundation/Forward.h"

namespace emergencies {

// For one level: the panels of the day's fires and their chests, and what outlives a battle.
struct FireEmergencyPanelsInstaller {
  static void Install(foundation::Context& level);
};
// For one battle: the choice of captains, the display of the fight, and the result.
struct BattlePanelsInstaller {
  static void Install(foundation::Context& battle);
};

}  // namespace emergencies
