#pragma once

#include <algorithm>

#include "app/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "foundation/Scheduler.h"

namespace app {

class TimeService final : public foundation::Implements<ITimeService> {
 public:
  TimeService(foundation::IScheduler& scheduler, foundation::ILogger& logger) : scheduler_(scheduler), logger_(logger) {}

  // Returns 0 and logs an error for a time in the future.
  double GetSecondsUntilNow(foundation::DateTime from) const override {
    const double seconds = foundation::ToSeconds(scheduler_.UtcNow() - from);
    if (seconds < 0) logger_.Error("Provided timestamp lies in future");
    return std::max(0.0, seconds);
  }

 private:
  foundation::IScheduler& scheduler_;
  foundation::ILogger& logger_;
};

}  // namespace app
