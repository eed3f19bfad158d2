#pragma once

#include "foundation/Forward.h"

namespace emergencies {

// For the whole run: the table.
struct FireEmergencyDataInstaller {
  static void Install(foundation::Context& project);
};
struct FireEmergencyPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};
// For one level: the day's fires, their chests and the battles. Needs captains and tutorials.
struct FireEmergencyInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace emergencies
