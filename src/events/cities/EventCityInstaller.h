#pragma once

#include "foundation/Forward.h"

namespace events {

// For the whole run: the rewards of event cities.
struct EventRewardDataInstaller {
  static void Install(foundation::Context& project);
};

// For one savegame: all its event cities, and which is the current one.
struct EventCityPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level, also of other cities: the current event.
struct EventCityInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace events
