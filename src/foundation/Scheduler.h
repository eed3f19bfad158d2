// One-shot and repeated work on the main thread.
//
//   scheduler.Schedule(disposer, std::chrono::seconds(2), [this] { Hide(); });
#pragma once

#include <functional>

#include "foundation/Disposer.h"
#include "foundation/Time.h"

namespace foundation {

// Counts scaled game time.
class IScheduler {
 public:
  virtual ~IScheduler() = default;
  // The device's clock.
  virtual DateTime UtcNow() const = 0;
  // Runs the action once, in the first frame after the delay; never after the owner's end.
  virtual void Schedule(IDisposer& owner, Ticks delay, std::function<void()> action) = 0;
  // Runs the action after `first`, then after every `interval`, but at most once a frame.
  virtual void Repeat(IDisposer& owner, Ticks first, Ticks interval, std::function<void()> action) = 0;
};

// Continues while the game is paused: for code that waits for a server or for the player.
class IUnscaledScheduler : public IScheduler {};

}  // namespace foundation
