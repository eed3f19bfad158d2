// Gives the world its frames and its place behind the interface.
#pragma once

#include <optional>

#include "engine/Window.h"
#include "engine/WorldRenderer.h"
#include "foundation/Dispatcher.h"
#include "foundation/FrameTime.h"

namespace app {

class WorldConnection {
 public:
  WorldConnection(engine::World& world, engine::Window* window, foundation::IDispatcher& dispatcher, foundation::IFrameTimeProvider& time,
                  foundation::IDisposer& disposer) {
    dispatcher.EveryLateUpdate().Subscribe(disposer, [&world, &time] { world.Advance(time.DeltaTime()); });
    if (!window) return;
    renderer_.emplace(world);
    window->EveryDraw().Subscribe(disposer, [this, window] { renderer_->Draw(window->Size()); });
  }

 private:
  std::optional<engine::WorldRenderer> renderer_;
};

}  // namespace app
