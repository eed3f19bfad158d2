#pragma once

#include "foundation/Forward.h"

namespace events {

// For the whole run: what event cities give.
struct EventRewardDataInstaller {
  static void Install(foundation::Context& project);
};

// For one savegame: all its event cities, and which is the current one.
struct EventCityPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level, whichever city it shows: the current event.
struct EventCityInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace events
