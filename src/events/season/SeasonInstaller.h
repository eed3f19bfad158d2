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

// For one level: the current season and its panels.
struct SeasonPassInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace events
