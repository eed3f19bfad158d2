#pragma once

#include "foundation/ReactiveProperty.h"
#include "foundation/Scheduler.h"
#include "foundation/Subject.h"

namespace station {

// When a vehicle drives home: so that it parks when its call has taken as long as the station's stats say. If the road alone
// takes longer, it turns round at once.
class EmergencyVehicleResolvingStateModel {
 public:
  EmergencyVehicleResolvingStateModel(const foundation::ReactiveProperty<double>& resolutionDuration, foundation::IScheduler& scheduler,
                                      foundation::IDisposer& disposer)
      : resolutionDuration_(resolutionDuration), scheduler_(scheduler), waiting_(disposer) {}

  void BeginDispatch() { dispatched_ = scheduler_.UtcNow(); }
  // It has arrived, and the way home takes that many seconds. Returns how many it stays.
  int BeginResolve(double returnDuration);
  const foundation::IObservable<foundation::Unit>& ReturnTimeExpired() const { return returnTimeExpired_; }

 private:
  const foundation::ReactiveProperty<double>& resolutionDuration_;
  foundation::IScheduler& scheduler_;
  foundation::CustomLifecycle waiting_;
  foundation::DateTime dispatched_;
  foundation::Subject<> returnTimeExpired_;
};

}  // namespace station
