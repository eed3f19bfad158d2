// Settings of event cities and seasons, in assets/config.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "events/Types.h"
#include "foundation/Fields.h"

namespace events {

struct BadgeSettings {
  BadgeType Badge;
  std::string Look;  // see captains::SetLook
  FIELDS(Badge, Look)
};

struct BadgesConfig {
  static constexpr std::string_view File = "BadgesConfig";
  std::vector<events::BadgeSettings> BadgeSettings;
  std::string TimeToCompleteColor;
  const events::BadgeSettings& GetBadgeSettings(BadgeType badge) const;  // throws std::out_of_range
  FIELDS(BadgeSettings, TimeToCompleteColor)
};

// A boost that lasts until the event ends.
struct EntireEventBoostConfig {
  static constexpr std::string_view File = "EntireEventBoostConfig";
  std::vector<double> AffectedBoostFactors;
  int ShowOfferSecondsBeforeEventEnd;
  FIELDS(AffectedBoostFactors, ShowOfferSecondsBeforeEventEnd)
};

struct SeasonPassPremiumBoostConfig {
  static constexpr std::string_view File = "SeasonPassPremiumBoostConfig";
  double BoostFactor;
  FIELDS(BoostFactor)
};

}  // namespace events
