#include "station/vehicles/EmergencyVehicleResolvingStateModel.h"

#include <algorithm>

namespace station {

double EmergencyVehicleResolvingStateModel::SecondsUntilReturn(double returnDuration) const {
  return foundation::ToInt(resolutionDuration_.Value()) - foundation::ToSeconds(time_.Now() - dispatched_) - returnDuration;
}

void EmergencyVehicleResolvingStateModel::BeginResolve(double returnDuration) {
  const int stays = std::max(0, foundation::ToInt(SecondsUntilReturn(returnDuration)));
  waiting_.Reset();
  scheduler_.Schedule(waiting_, std::chrono::seconds(stays), [this] { returnTimeExpired_.Publish(); });
}

}  // namespace station
