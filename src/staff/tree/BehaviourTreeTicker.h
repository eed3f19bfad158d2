// The ticks of the loops in all trees: one every 33 ms of scaled time, counted from the loop's own start.
#pragma once

#include <functional>

#include "foundation/FrameTime.h"
#include "foundation/Scheduler.h"

namespace staff {

class BehaviourTreeTicker {
 public:
  static constexpr foundation::Ticks RefreshInterval = std::chrono::milliseconds(33);

  BehaviourTreeTicker(foundation::IScheduler& scheduler, foundation::IFrameTimeProvider& time) : scheduler_(scheduler), time_(time) {}

  foundation::Ticks Now() const { return time_.Now(); }

  // Calls onTick once, on the next tick of a loop that started at loopStart. A loop needs ticks only to start a child, so people who walk
  // or wait cost nothing in a frame.
  void OnTick(foundation::IDisposer& owner, foundation::Ticks loopStart, std::function<void()> onTick) {
    scheduler_.Schedule(owner, RefreshInterval - (Now() - loopStart) % RefreshInterval, std::move(onTick));
  }

 private:
  foundation::IScheduler& scheduler_;
  foundation::IFrameTimeProvider& time_;
};

}  // namespace staff
