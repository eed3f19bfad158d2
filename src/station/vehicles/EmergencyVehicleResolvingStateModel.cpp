#include "station/vehicles/EmergencyVehicleResolvingStateModel.h"

#include <algorithm>

namespace station {

void EmergencyVehicleResolvingStateModel::BeginResolve(double returnDuration) {
  // Never less than nothing: somebody may have set the device's clock back, and the vehicle would stay away for as long.
  const double elapsed = std::max(0.0, foundation::ToSeconds(scheduler_.UtcNow() - dispatched_));
  const int left = foundation::ToInt(foundation::ToInt(resolutionDuration_.Value()) - elapsed - returnDuration);
  waiting_.Reset();
  scheduler_.Schedule(waiting_, std::chrono::seconds(std::max(0, left)), [this] { returnTimeExpired_.Publish(); });
}

}  // namespace station
