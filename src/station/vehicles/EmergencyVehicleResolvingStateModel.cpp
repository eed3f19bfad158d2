#include "station/vehicles/EmergencyVehicleResolvingStateModel.h"

#include <algorithm>

namespace station {

double EmergencyVehicleResolvingStateModel::SecondsUntilReturn(double returnDuration) const {
  // Never less than nothing: somebody may have set the device's clock back, and the vehicle would stay away for as long.
  const double elapsed = std::max(0.0, foundation::ToSeconds(scheduler_.UtcNow() - dispatched_));
  return foundation::ToInt(resolutionDuration_.Value()) - elapsed - returnDuration;
}

void EmergencyVehicleResolvingStateModel::BeginResolve(double returnDuration) {
  const int stays = std::max(0, foundation::ToInt(SecondsUntilReturn(returnDuration)));
  waiting_.Reset();
  scheduler_.Schedule(waiting_, std::chrono::seconds(stays), [this] { returnTimeExpired_.Publish(); });
}

}  // namespace station
