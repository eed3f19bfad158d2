#pragma once

#include "foundation/Forward.h"

namespace settings {

// For a level: the settings with the languages. Needs the SettingsWebLinksConfig.
struct SettingsInstaller {
  static void Install(foundation::Context& level);
};

// Where there is a city whose upgrades count.
struct RateUsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace settings
