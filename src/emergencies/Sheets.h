// The table of the daily fire emergencies. assets/data/global/README.md explains it.
#pragma once

#include <string_view>

#include "foundation/Fields.h"

namespace emergencies {

struct FireEmergencySummaryRow {
  static constexpr std::string_view Sheet = "FireEmergencySummary";
  int MedalCount;
  int Level;
  int MaximumCaptains;
  double FireHP;
  double MaximumDurationInSeconds;
  int RewardChestID;
  FIELDS(MedalCount, Level, MaximumCaptains, FireHP, MaximumDurationInSeconds, RewardChestID)
};

}  // namespace emergencies
