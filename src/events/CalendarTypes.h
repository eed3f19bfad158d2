// The entries of event cities and seasons in the calendar. Valid ones become appearances.
#pragma once

#include "city/Types.h"
#include "events/Types.h"
#include "foundation/Fields.h"

namespace events {

struct EventCityAppearanceDto {
  city::EventTheme Theme{};
  EventRewardVariant RewardVariant{};
  int EliteBadgeTimeLimitSeconds = 0;
  static constexpr bool IgnoresOthers = true;
  FIELDS(Theme, RewardVariant, EliteBadgeTimeLimitSeconds)
};

struct SeasonPassAppearanceDto {
  int SeasonNumber = 0;
  SeasonPassRewardVariant RewardVariant{};
  static constexpr bool IgnoresOthers = true;
  FIELDS(SeasonNumber, RewardVariant)
};

}  // namespace events
