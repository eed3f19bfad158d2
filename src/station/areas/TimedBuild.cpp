#include "station/areas/TimedBuild.h"

#include <cmath>

namespace station {

double GetSkipCost(double secondsLeft) { return std::ceil(0.1 * std::pow(secondsLeft, 0.79) + 1); }

foundation::Observable<bool> IsUnlocked(const foundation::IObservable<AreaUnlockState>& state) {
  return state.Select([](AreaUnlockState now) { return now == AreaUnlockState::Unlocked; });
}

float GetBuildProgress(const IUnlockableArea& area) {
  const double duration = area.UnlockTimeInSeconds().Value();
  return duration > 0 ? static_cast<float>(std::clamp(1 - area.SecondsLeft().Value() / duration, 0.0, 1.0)) : 1;
}

}  // namespace station
