// Stops the game's time, and halves the frame rate to save power.
#pragma once

#include <utility>

#include "app/Interfaces.h"
#include "engine/program/FrameLoop.h"
#include "foundation/Context.h"

namespace app {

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
