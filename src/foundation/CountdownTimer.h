// Counts frame time down.
//
//   ICountdownTimer& timer = timers.Create(FrameTimeType::ScaledTime, disposer);  // const CountdownTimerFactory& timers
//   timer.OnExpire().Subscribe(disposer, [this] { Ring(); });
//   timer.StartFromNow(2.5);
//
// A stopped timer costs nothing. To count down to a date, use SyncedCountdownTimer.
#pragma once

#include "foundation/Context.h"
#include "foundation/FrameTime.h"
#include "foundation/ReactiveProperty.h"

namespace foundation {

class ICountdownTimerState {
 public:
  virtual ~ICountdownTimerState() = default;
  virtual const ReactiveProperty<double>& SecondsLeft() const = 0;
  virtual const ReactiveProperty<float>& TimerProgress() const = 0;  // from 0 to 1
  virtual const IObservable<Unit>& OnExpire() const = 0;
  virtual const ReactiveProperty<bool>& IsRunning() const = 0;
};

class ICountdownTimer : public ICountdownTimerState {
 public:
  // Restarts a running timer. With 0 seconds, it expires before this returns.
  virtual void StartFromNow(double seconds) = 0;
  // Stops without publishing OnExpire.
  virtual void Cancel() = 0;
};
using CountdownTimerFactory = Factory<ICountdownTimer(FrameTimeType, IDisposer&)>;

class CountdownTimer final : public Implements<ICountdownTimer> {
 public:
  CountdownTimer(FrameTimeType timeType, IFrameTimeProvider& time, IDisposer& disposer);

  const ReactiveProperty<double>& SecondsLeft() const override { return secondsLeft_; }
  const ReactiveProperty<float>& TimerProgress() const override { return timerProgress_; }
  const IObservable<Unit>& OnExpire() const override { return onExpire_; }
  const ReactiveProperty<bool>& IsRunning() const override { return isRunning_; }
  void StartFromNow(double seconds) override;
  void Cancel() override;

 private:
  void Advance(Ticks by);
  void ShowProgress();

  const FrameTimeType timeType_;
  IFrameTimeProvider& time_;
  CustomLifecycle running_;
  unsigned calls_ = 0;  // counts StartFromNow and Cancel, to notice when a subscriber calls them
  Ticks duration_{0};
  Ticks elapsed_{0};
  ReactiveProperty<double> secondsLeft_{0};
  ReactiveProperty<float> timerProgress_{0};
  ReactiveProperty<bool> isRunning_{false};
  Subject<> onExpire_;
};

}  // namespace foundation
