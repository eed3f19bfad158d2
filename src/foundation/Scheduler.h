// One-shot and repeated work on the main thread.
//
//   scheduler.Schedule(disposer, Seconds(2), [this] { Hide(); });
#pragma once

#include <functional>

#include "foundation/Disposer.h"
#include "foundation/Time.h"

namespace foundation {

// The game's shared scheduler counts scaled game time; requests to a server wait on one that counts unscaled time.
class IScheduler {
 public:
  virtual ~IScheduler() = default;
  virtual DateTime UtcNow() const = 0;
  // Runs the action once, in the first frame after the delay; never after the owner's end.
  virtual void Schedule(IDisposer& owner, Ticks delay, std::function<void()> action) = 0;
  // First after `first`, then every `interval`.
  virtual void Repeat(IDisposer& owner, Ticks first, Ticks interval, std::function<void()> action) = 0;
};

}  // namespace foundation
