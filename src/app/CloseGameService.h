// Quits the game.
#pragma once

#include "app/Interfaces.h"
#include "engine/program/FrameLoop.h"
#include "foundation/Context.h"

namespace app {

class CloseGameService final : public foundation::Implements<ICloseGameService> {
 public:
  explicit CloseGameService(engine::FrameLoop& loop) : loop_(loop) {}
  void CloseGame() override { loop_.Quit(); }

 private:
  engine::FrameLoop& loop_;
};

}  // namespace app
