// What designers set for the app itself, in assets/config.
#pragma once

#include <string>
#include <string_view>

namespace app {

// The game as others know it: its makers and the stores. On a desktop, where no store has it, the website stands in.
struct AppConfig {
  static constexpr std::string_view File = "AppConfig";
  std::string GoogleApiKey;
  std::string Website;
  static void Fields(auto& record, auto&& field) {
    field("GoogleApiKey", record.GoogleApiKey);
    field("Website", record.Website);
  }
  std::string GetPlatformStoreUrl() const { return Website; }
};

struct SettingsWebLinksConfig {
  static constexpr std::string_view File = "SettingsWebLinksConfig";
  std::string PrivacyPolicy{}, TermsAndConditions{}, Imprint{};
  std::string Facebook{}, Twitter{}, Instagram{};  // the game's pages there
  static void Fields(auto& record, auto&& field) {
    field("PrivacyPolicy", record.PrivacyPolicy);
    field("TermsAndConditions", record.TermsAndConditions);
    field("Imprint", record.Imprint);
    field("Facebook", record.Facebook);
    field("Twitter", record.Twitter);
    field("Instagram", record.Instagram);
  }
};

}  // namespace app
