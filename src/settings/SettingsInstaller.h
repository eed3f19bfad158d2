#pragma once

namespace foundation {
class Context;
}

namespace settings {

// For a level: the settings with the languages. Needs the SettingsWebLinksConfig.
struct SettingsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace settings
