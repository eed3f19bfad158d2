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
// The day, its chests, and the way into battles. Needs captains and tutorials.
struct FireEmergencyInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace emergencies
