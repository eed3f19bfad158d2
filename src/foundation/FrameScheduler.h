// The game's schedulers, driven by frame time. A waiting timer costs nothing until it is due.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <set>

#include "foundation/FrameTime.h"
#include "foundation/Scheduler.h"

namespace foundation {

class Timers {
 public:
  Timers(IFrameTimeProvider& time, FrameTimeType type, ILogger& logger, IDisposer& disposer);
  ~Timers();
  void Add(IDisposer& owner, Ticks delay, std::optional<Ticks> interval, std::function<void()> action);

 private:
  struct Timer;
  struct Earlier {
    bool operator()(const Timer* a, const Timer* b) const;
  };
  void Run(Ticks now);

  ILogger& logger_;
  Ticks now_;
  std::uint64_t count_ = 0;
  std::set<Timer*, Earlier> waiting_;
};

template <class Interface, FrameTimeType Type>
class FrameScheduler final : public Implements<Interface> {
 public:
  FrameScheduler(IClock& clock, IFrameTimeProvider& time, ILogger& logger, IDisposer& disposer)
      : clock_(clock), timers_(time, Type, logger, disposer) {}

  DateTime UtcNow() const override { return clock_.UtcNow(); }
  void Schedule(IDisposer& owner, Ticks delay, std::function<void()> action) override {
    timers_.Add(owner, delay, std::nullopt, std::move(action));
  }
  void Repeat(IDisposer& owner, Ticks first, Ticks interval, std::function<void()> action) override {
    timers_.Add(owner, first, interval, std::move(action));
  }

 private:
  IClock& clock_;
  Timers timers_;
};

using Scheduler = FrameScheduler<IScheduler, FrameTimeType::ScaledTime>;
using UnscaledScheduler = FrameScheduler<IUnscaledScheduler, FrameTimeType::UnscaledTime>;

}  // namespace foundation
