// Videos that pay a reward, and the question about personalised ads. The numbers are stored in savegames: never change one.
#pragma once

#include <list>

#include "foundation/SerializableTime.h"

namespace platform {

enum class RewardedVideoPlacement { AdBoost = 0, DoubleIdleCash = 1, InstantCash = 2, SkipAreaExpansion = 3 };

struct RewardedVideoStatisticSavegame {
  RewardedVideoPlacement AdLocation = RewardedVideoPlacement::AdBoost;
  foundation::SerializableDateTime WatchedAtUtc;
  double Revenue = 0;
  static void Fields(auto& record, auto&& field) {
    field("AdLocation", record.AdLocation);
    field("WatchedAtUtc", record.WatchedAtUtc);
    field("Revenue", record.Revenue);
  }
};

// Every video watched to its end, oldest first.
struct RewardedVideoStatisticsCollectionSavegame {
  std::list<RewardedVideoStatisticSavegame> Statistics;
  static void Fields(auto& record, auto&& field) { field("Statistics", record.Statistics); }
};

struct PersonalizedAdsSavegame {
  foundation::SerializableDateTime LastShownTimestamp;
  int PanelShownAmount = 0;
  bool HasSeenNativePanel = false;
  static void Fields(auto& record, auto&& field) {
    field("LastShownTimestamp", record.LastShownTimestamp);
    field("PanelShownAmount", record.PanelShownAmount);
    field("HasSeenNativePanel", record.HasSeenNativePanel);
  }
};

}  // namespace platform
