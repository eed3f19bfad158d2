#pragma once

#include "foundation/Forward.h"

namespace events {

// For the whole run: the tables.
struct SeasonPassDataInstaller {
  static void Install(foundation::Context& project);
};

// For one savegame: its season.
struct SeasonPassPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: the season as it runs, and what the player sees of it.
struct SeasonPassInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace events
