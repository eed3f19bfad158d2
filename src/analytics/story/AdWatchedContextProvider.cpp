#include "analytics/story/AdWatchedContextProvider.h"

#include "foundation/ReactiveProperty.h"
#include "foundation/Time.h"

namespace analytics {

using enum platform::RewardedVideoPlacement;

platform::AdContext AdWatchedContextProvider::GetAdWatchedContext(platform::RewardedVideoPlacement placement) const {
  const platform::IRewardedVideoModel& place = places_.GetModel(placement);
  const double city = static_cast<double>(city_.ActiveCityId());
  switch (placement) {
    case AdBoost: {
      const economy::DateTimeInterval time = boost_.Boost().BoostTimeInterval();
      return {{"AdBoostLimitSeconds", boostConfig_.MaxBoostTimeInSeconds},
              {"AdBoostSeconds", foundation::ToSeconds(time.ToTimestamp - time.FromTimestamp)},
              {"AdBoostWatchesSinceSessionStart", place.WatchesCount()},
              {"CityId", city}};
    }
    case DoubleIdleCash: {
      const income::IdleCashCollectData pending = idleCash_.IdleCashCollectData().Value().value_or(income::IdleCashCollectData{});
      return {{"IdleCash", foundation::ToInt(pending.IdleCash)},
              {"IdleTimeSeconds", foundation::ToInt(static_cast<double>(pending.IdleTime))},
              {"IdleTimeLimitSeconds", foundation::ToInt(absence_.MaxIdleTimeSeconds().Value())},
              {"CityId", city}};
    }
    case InstantCash:
      return {{"InstantCashDisplaysSinceSessionStart", place.DisplaysCount()},
              {"InstantCashWatchesSinceSessionStart", place.WatchesCount()},
              {"CityId", city}};
    default:
      return {};
  }
}

}  // namespace analytics
