// The table of the daily fire emergencies. assets/data/global/README.md tells how they hang together.
#pragma once

#include <string_view>

namespace emergencies {

struct FireEmergencySummaryRow {
  static constexpr std::string_view Sheet = "FireEmergencySummary";
  int MedalCount;
  int Level;
  int MaximumCaptains;
  double FireHP;
  double MaximumDurationInSeconds;
  int RewardChestID;
  static void Fields(auto& row, auto&& field) {
    field("MedalCount", row.MedalCount);
    field("Level", row.Level);
    field("MaximumCaptains", row.MaximumCaptains);
    field("FireHP", row.FireHP);
    field("MaximumDurationInSeconds", row.MaximumDurationInSeconds);
    field("RewardChestID", row.RewardChestID);
  }
};

}  // namespace emergencies
