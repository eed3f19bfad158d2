// The back key, and stopping the game for a while or for good.
#pragma once

#include <utility>

#include "app/Interfaces.h"
#include "engine/base/InputRouter.h"
#include "engine/program/FrameLoop.h"
#include "foundation/Context.h"

namespace app {

class BackButtonService final : public foundation::Implements<IBackButtonService, foundation::ITickable> {
 public:
  explicit BackButtonService(engine::InputRouter& input) : input_(input) {}
  const foundation::IObservable<foundation::Unit>& OnBackButtonPressed() const override { return onBackButtonPressed_; }
  void SetIsEnabled(bool enabled) override { isEnabled_ = enabled; }
  void Tick() override {
    if (isEnabled_ && input_.WentDown(engine::Key::Back)) onBackButtonPressed_.Publish();
  }

 private:
  engine::InputRouter& input_;
  foundation::Subject<> onBackButtonPressed_;
  bool isEnabled_ = true;
};

class CloseGameService final : public foundation::Implements<ICloseGameService> {
 public:
  explicit CloseGameService(engine::FrameLoop& loop) : loop_(loop) {}
  void CloseGame() override { loop_.Quit(); }

 private:
  engine::FrameLoop& loop_;
};

class PauseService final : public foundation::Implements<IPauseService> {
 public:
  PauseService(foundation::FrameTimeProvider& time, engine::FrameLoop& loop) : time_(time), loop_(loop) {}
  void Pause() override {
    if (std::exchange(isPaused_, true)) return;
    originalTimeScale_ = time_.TimeScale();
    time_.SetTimeScale(0);
    loop_.SetTargetFrameRate(30);
  }
  void Unpause() override {
    if (!std::exchange(isPaused_, false)) return;
    time_.SetTimeScale(originalTimeScale_);
    loop_.SetTargetFrameRate(60);
  }

 private:
  foundation::FrameTimeProvider& time_;
  engine::FrameLoop& loop_;
  bool isPaused_ = false;
  double originalTimeScale_ = 1;
};

}  // namespace app
