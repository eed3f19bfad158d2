// Counts down to a time of the device's clock, also while the game is closed. Can also count scaled game time.
//
//   ISyncedCountdownTimer& timer = timers.Create(disposer, VirtualTimeProviderType::SystemTime);
//   timer.Start(slot.UnlockStartedAt(), slot.UnlocksAt());
//   timer.IsExpired().Subscribe(disposer, [this](bool expired) { chest_.SetOpenable(expired); });
//
// It reads its clock at every refresh, and when the game returns from the background.
#pragma once

#include <exception>
#include <optional>

#include "foundation/Clock.h"
#include "foundation/Context.h"
#include "foundation/FrameTime.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Scheduler.h"

namespace foundation {

enum class VirtualTimeProviderType { SystemTime = 0, ScaledTime = 1 };

// Thrown for the date of a timer that doesn't run or that counts game time.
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
  // The whole span when the countdown starts, and the time left from the first refresh on.
  virtual const ReactiveProperty<double>& SecondsLeft() const = 0;
  virtual const ReactiveProperty<bool>& IsExpired() const = 0;
  virtual const ReactiveProperty<bool>& IsRunning() const = 0;
  // Publishes by how far the device's clock was set back while the countdown runs. The subscriber may start it again.
  virtual const IObservable<Ticks>& OnClockSetBack() const = 0;
  virtual double TotalDurationSeconds() const = 0;

  // An end before the start changes nothing, not even a countdown that runs.
  virtual void StartFromNow(DateTime endTimestamp) = 0;
  virtual void StartFromNow(double endInSecondsFromNow) = 0;
  virtual void Start(DateTime startTimestamp, DateTime endTimestamp) = 0;
  // Doesn't change IsExpired. The dates stay available until the end would have come.
  virtual void Cancel() = 0;
};
using SyncedCountdownTimerFactory = Factory<ISyncedCountdownTimer(IDisposer&, VirtualTimeProviderType)>;

class SyncedCountdownTimer final : public Implements<ISyncedCountdownTimer> {
 public:
  SyncedCountdownTimer(VirtualTimeProviderType type, IClock& clock, IScheduler& scheduler, IFrameTimeProvider& time,
                       IDispatcher& dispatcher, IDisposer& disposer);

  DateTime StartTimestamp() const override { return Date(start_); }
  DateTime EndTimestamp() const override { return Date(end_); }
  Ticks RefreshInterval() const override { return refreshInterval_; }
  void SetRefreshInterval(Ticks interval) override { refreshInterval_ = interval; }
  const ReactiveProperty<double>& SecondsLeft() const override { return secondsLeft_; }
  const ReactiveProperty<bool>& IsExpired() const override { return isExpired_; }
  const ReactiveProperty<bool>& IsRunning() const override { return isRunning_; }
  const IObservable<Ticks>& OnClockSetBack() const override { return onClockSetBack_; }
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
  IClock& clock_;
  IScheduler& scheduler_;
  IFrameTimeProvider& time_;
  IDispatcher& dispatcher_;
  CustomLifecycle countdown_;
  unsigned calls_ = 0;                // counts Begin and Cancel, to notice when a subscriber calls them
  std::optional<Ticks> start_, end_;  // on the timer's own clock; both or none
  DateTime programStart_;             // by the device's clock; earlier after the clock was set back
  Ticks refreshInterval_ = std::chrono::milliseconds(33);
  ReactiveProperty<double> secondsLeft_;  // publishes nothing until the first start
  ReactiveProperty<bool> isExpired_{false};
  ReactiveProperty<bool> isRunning_{false};
  Subject<Ticks> onClockSetBack_;
};

}  // namespace foundation
