// Event cities and season passes. The numbers are stored in savegames: never change one.
#pragma once

#include "city/Types.h"

namespace events {

enum class EventRewardVariant { Variant1 = 1, Variant2 = 2, Variant3 = 3 };
enum class EventCityState { Inactive = -1, Announced = 0, Running = 1, Expired = 2 };
enum class BadgeType { Participation = 1, Bronze = 2, Silver = 3, Gold = 4, Elite = 5 };  // the higher, the better
enum class OccursOncePerEventKey {
  SecondStationBoostOfferTriggered = 1,
  ThirdStationBoostOfferTriggered = 2,
  TimeRemainingBoostOfferTriggered = 3,
};
enum class SeasonPassRewardVariant { Variant1 = 1 };
enum class SeasonPassState { NoSeason = 0, Announcement = 1, Active = 2, PendingRewards = 3, ReadyToReset = 4 };

// What the calendar says about an event, apart from its times.
struct EventCityAppearance {
  city::EventTheme Theme;
  EventRewardVariant RewardVariant;
  int EliteBadgeTimeLimitSeconds;
};
struct SeasonPassAppearance {
  int SeasonNumber;
  SeasonPassRewardVariant RewardVariant;
};

}  // namespace events
