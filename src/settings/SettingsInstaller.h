#pragma once

#include "foundation/Forward.h"

namespace settings {

// For one level: the settings and languages. Needs the SettingsWebLinksConfig.
struct SettingsInstaller {
  static void Install(foundation::Context& level);
};

// For one level: the question for a rating, which waits for a number of upgrades in the level's city.
struct RateUsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace settings
