// Counts down to a moment of the device's clock, so that it goes on while the game is closed; or of scaled game time.
//
//   ISyncedCountdownTimer& timer = timers.Create(disposer, VirtualTimeProviderType::SystemTime);
//   timer.Start(slot.UnlockStartedAt(), slot.UnlocksAt());
//   timer.IsExpired().Subscribe(disposer, [this](bool expired) { chest_.SetOpenable(expired); });
//
// It looks at its clock at every refresh and at once when the game returns from the background.
#pragma once

#include <exception>
#include <functional>
#include <optional>

#include "foundation/Context.h"
#include "foundation/FrameTime.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Scheduler.h"

namespace foundation {

enum class VirtualTimeProviderType { SystemTime = 0, ScaledTime = 1 };

// Somebody asked for a date where there is none: nothing runs, or it runs on game time.
struct VirtualTimeConversionException : std::exception {
  const char* what() const noexcept override { return "This countdown has no date"; }
};

class ISyncedCountdownTimer {
 public:
  virtual ~ISyncedCountdownTimer() = default;
  virtual DateTime StartTimestamp() const = 0;
  virtual DateTime EndTimestamp() const = 0;
  virtual Ticks RefreshInterval() const = 0;
  virtual void SetRefreshInterval(Ticks interval) = 0;  // from the next start on
  // First the whole span from start to end, from the first refresh on what is left.
  virtual const ReactiveProperty<double>& SecondsLeft() const = 0;
  virtual const ReactiveProperty<bool>& IsExpired() const = 0;
  virtual const ReactiveProperty<bool>& IsRunning() const = 0;
  virtual double TotalDurationSeconds() const = 0;

  // An end before the start changes nothing, not even a countdown that runs.
  virtual void StartFromNow(DateTime endTimestamp) = 0;
  virtual void StartFromNow(double endInSecondsFromNow) = 0;
  virtual void Start(DateTime startTimestamp, DateTime endTimestamp) = 0;
  // IsExpired stays as it was. The dates are known until the end would have come.
  virtual void Cancel() = 0;
};
// Who sets his clock back never waits longer than the whole time, in seconds: then the countdown is resumed from what is stored.
void IfClockIsSetBack(IDisposer& owner, const ISyncedCountdownTimer& timer, std::function<double()> whole, std::function<void()> resume);
using SyncedCountdownTimerFactory = Factory<ISyncedCountdownTimer(IDisposer&, VirtualTimeProviderType)>;

class SyncedCountdownTimer final : public Implements<ISyncedCountdownTimer> {
 public:
  SyncedCountdownTimer(VirtualTimeProviderType type, IScheduler& scheduler, IFrameTimeProvider& time, IDispatcher& dispatcher,
                       IDisposer& disposer);

  DateTime StartTimestamp() const override { return Date(start_); }
  DateTime EndTimestamp() const override { return Date(end_); }
  Ticks RefreshInterval() const override { return refreshInterval_; }
  void SetRefreshInterval(Ticks interval) override { refreshInterval_ = interval; }
  const ReactiveProperty<double>& SecondsLeft() const override { return secondsLeft_; }
  const ReactiveProperty<bool>& IsExpired() const override { return isExpired_; }
  const ReactiveProperty<bool>& IsRunning() const override { return isRunning_; }
  double TotalDurationSeconds() const override { return HasDates() ? ToSeconds(*end_ - *start_) : 0; }

  void StartFromNow(DateTime endTimestamp) override;
  void StartFromNow(double endInSecondsFromNow) override;
  void Start(DateTime startTimestamp, DateTime endTimestamp) override;
  void Cancel() override;

 private:
  bool HasDates() const { return end_ && (isRunning_.Value() || Now() < *end_); }
  DateTime Date(const std::optional<Ticks>& time) const;
  Ticks Now() const;
  void Begin(Ticks start, Ticks end);
  void Refresh();

  const VirtualTimeProviderType type_;
  IScheduler& scheduler_;
  IFrameTimeProvider& time_;
  IDispatcher& dispatcher_;
  CustomLifecycle countdown_;
  unsigned calls_ = 0;                // of Begin and Cancel: whoever is told of a step may take the next one
  std::optional<Ticks> start_, end_;  // on the timer's own clock; both or none
  Ticks refreshInterval_ = std::chrono::milliseconds(33);
  ReactiveProperty<double> secondsLeft_;  // silent until the first start
  ReactiveProperty<bool> isExpired_{false};
  ReactiveProperty<bool> isRunning_{false};
};

}  // namespace foundation
