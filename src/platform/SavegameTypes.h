// What the savegame keeps of rewarded videos and of the questions about privacy. A change needs a migration: see savegame/Types.h.
#pragma once

#include <list>

#include "foundation/Fields.h"
#include "foundation/SerializableTime.h"
#include "platform/Types.h"

namespace platform {

struct RewardedVideoStatisticSavegame {
  RewardedVideoPlacement AdLocation = RewardedVideoPlacement::AdBoost;
  foundation::SerializableDateTime WatchedAtUtc;
  double Revenue = 0;
  FIELDS(AdLocation, WatchedAtUtc, Revenue)
};

// Every video watched to its end, oldest first.
struct RewardedVideoStatisticsCollectionSavegame {
  std::list<RewardedVideoStatisticSavegame> Statistics;
  FIELDS(Statistics)
};

struct PersonalizedAdsSavegame {
  foundation::SerializableDateTime LastShownTimestamp;
  int PanelShownAmount = 0;
  bool HasSeenNativePanel = false;
  FIELDS(LastShownTimestamp, PanelShownAmount, HasSeenNativePanel)
};

}  // namespace platform
