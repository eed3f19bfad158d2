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
  // From now on, if the way home takes that many. Less than nothing when it is late.
  double SecondsUntilReturn(double returnDuration) const;
  void BeginResolve(double returnDuration);  // it has arrived
  const foundation::IObservable<foundation::Unit>& ReturnTimeExpired() const { return returnTimeExpired_; }

 private:
  const foundation::ReactiveProperty<double>& resolutionDuration_;
  foundation::IScheduler& scheduler_;
  foundation::CustomLifecycle waiting_;
  foundation::DateTime dispatched_;
  foundation::Subject<> returnTimeExpired_;
};

}  // namespace station
