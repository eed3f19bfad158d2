// What designers set for the app itself, in assets/config.
#pragma once

#include <string>
#include <string_view>

#include "foundation/Fields.h"

namespace app {

// The game as others know it: its makers and the stores. On a desktop, where no store has it, the website stands in.
struct AppConfig {
  static constexpr std::string_view File = "AppConfig";
  std::string GoogleApiKey;
  std::string Website;
  FIELDS(GoogleApiKey, Website)
  std::string GetPlatformStoreUrl() const { return Website; }
};

struct SettingsWebLinksConfig {
  static constexpr std::string_view File = "SettingsWebLinksConfig";
  std::string PrivacyPolicy{}, TermsAndConditions{}, Imprint{};
  std::string Facebook{}, Twitter{}, Instagram{};  // the game's pages there
  FIELDS(PrivacyPolicy, TermsAndConditions, Imprint, Facebook, Twitter, Instagram)
};

}  // namespace app
