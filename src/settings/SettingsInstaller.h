#pragma once

#include "foundation/Forward.h"

namespace settings {

// For a level's context: the settings and languages. Needs the SettingsWebLinksConfig.
struct SettingsInstaller {
  static void Install(foundation::Context& level);
};

// Only for contexts with a city, because its upgrades are counted.
struct RateUsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace settings
