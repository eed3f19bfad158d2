// Videos that pay a reward, and the question about personalised ads. The numbers are stored in savegames: never change one.
#pragma once

#include <list>
#include <map>
#include <string>

#include "foundation/SerializableTime.h"

namespace platform {

enum class RewardedVideoPlacement { AdBoost = 0, DoubleIdleCash = 1, InstantCash = 2, SkipAreaExpansion = 3 };

enum class RewardedVideoState { Unavailable = 0, Ready = 1, Started = 2 };
enum class RewardedVideoResult { Finished = 0, Failed = 1 };
enum class AppTrackingAuthorizationStatus { Error = -1, NotDetermined = 0, Restricted = 1, Denied = 2, Authorized = 3, NotIos14 = 4 };

using AdContext = std::map<std::string, double>;  // what the makers learn about the moment of a film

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
