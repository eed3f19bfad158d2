#include "station/vehicles/EmergencyVehicleResolvingStateModel.h"

#include <algorithm>

namespace station {

int EmergencyVehicleResolvingStateModel::BeginResolve(double returnDuration) {
  // Never less than nothing: somebody may have set the device's clock back, and the vehicle would stay away for as long.
  const double elapsed = std::max(0.0, foundation::ToSeconds(scheduler_.UtcNow() - dispatched_));
  const int stays = std::max(0, foundation::ToInt(foundation::ToInt(resolutionDuration_.Value()) - elapsed - returnDuration));
  waiting_.Reset();
  scheduler_.Schedule(waiting_, std::chrono::seconds(stays), [this] { returnTimeExpired_.Publish(); });
  return stays;
}

}  // namespace station
