// The events of the frame loop. Code that runs in every frame subscribes here.
//
//   dispatcher.EveryUpdate().Subscribe(disposer, [this] { Advance(); });
//   dispatcher.OnApplicationPauseLeave().Subscribe(disposer, [this] { Refresh(); });
//
// Subscribers run in the order of subscribing.
#pragma once

#include <cstdint>
#include <functional>
#include <mutex>
#include <vector>

#include "foundation/Logger.h"
#include "foundation/Subject.h"
#include "foundation/Time.h"

namespace foundation {

class IDispatcher {
 public:
  virtual ~IDispatcher() = default;
  virtual const IObservable<Unit>& EveryUpdate() const = 0;
  virtual const IObservable<Unit>& EveryLateUpdate() const = 0;  // after all frame steps
  virtual const IObservable<Unit>& EveryFixedUpdate() const = 0;
  // True when the application goes to the background, false when it comes back.
  virtual const IObservable<bool>& OnApplicationPause() const = 0;
  // Published before the first frame after several seconds without one: the game was in the background, or the device asleep.
  virtual const IObservable<Ticks>& OnAbsence() const = 0;
  virtual const IObservable<Unit>& OnApplicationQuit() const = 0;
  // The number of frames that are complete.
  virtual std::int64_t FramesPassed() const = 0;
  // Runs the action on the main thread in the next frame. Other threads may call only this function.
  virtual void Post(std::function<void()> action) = 0;

  Observable<Unit> OnApplicationPauseEnter() const {
    return OnApplicationPause().Where([](bool paused) { return paused; }).AsUnit();
  }
  Observable<Unit> OnApplicationPauseLeave() const {
    return OnApplicationPause().Where([](bool paused) { return !paused; }).AsUnit();
  }
};

// The frame loop calls its steps, or a test does.
class LoopDispatcher final : public Implements<IDispatcher> {
 public:
  explicit LoopDispatcher(ILogger& logger) : logger_(logger) {}

  const IObservable<Unit>& EveryUpdate() const override { return update_; }
  const IObservable<Unit>& EveryLateUpdate() const override { return lateUpdate_; }
  const IObservable<Unit>& EveryFixedUpdate() const override { return fixedUpdate_; }
  const IObservable<bool>& OnApplicationPause() const override { return pause_; }
  const IObservable<Ticks>& OnAbsence() const override { return absence_; }
  const IObservable<Unit>& OnApplicationQuit() const override { return quit_; }
  std::int64_t FramesPassed() const override { return framesPassed_; }
  void Post(std::function<void()> action) override;

  void FixedUpdate() { fixedUpdate_.Publish(); }
  void Update();
  void LateUpdate() {
    lateUpdate_.Publish();
    ++framesPassed_;
  }
  void Pause(bool paused) { pause_.Publish(paused); }
  void ReturnAfter(Ticks absence) { absence_.Publish(absence); }
  void Quit() { quit_.Publish(); }

 private:
  ILogger& logger_;
  std::int64_t framesPassed_ = 0;
  Subject<Unit> update_, lateUpdate_, fixedUpdate_, quit_;
  Subject<bool> pause_;
  Subject<Ticks> absence_;
  std::mutex mutex_;
  std::vector<std::function<void()>> posted_;  // guarded by mutex_
};

}  // namespace foundation
