// What designers decide about seasons, besides the tables.
#pragma once

#include <string_view>

namespace events {

struct SeasonPassPremiumBoostConfig {
  static constexpr std::string_view File = "SeasonPassPremiumBoostConfig";
  double BoostFactor;
  static void Fields(auto& record, auto&& field) { field("BoostFactor", record.BoostFactor); }
};

}  // namespace events
