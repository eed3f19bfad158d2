// Gives the world its frames and its place behind the interface.
#pragma once

#include <optional>

#include "engine/program/Window.h"
#include "engine/render/WorldRenderer.h"
#include "engine/ui/Interface.h"
#include "engine/world/WorldInput.h"
#include "foundation/Dispatcher.h"
#include "foundation/FrameTime.h"

namespace app {

class WorldConnection {
 public:
  WorldConnection(engine::World& world, engine::Window* window, foundation::IDispatcher& dispatcher, foundation::IFrameTimeProvider& time,
                  foundation::IDisposer& disposer) {
    // Also while the game stands still: smoke that hangs in the air looks broken.
    dispatcher.EveryLateUpdate().Subscribe(disposer, [&world, &time] { world.Advance(time.UnscaledDeltaTime()); });
    if (!window) return;
    window->EveryDraw().Subscribe(disposer, [this, &world, window] {
      // Not before there is something to see: the loading screen shall come up at once.
      if (!renderer_ && !world.Cameras().empty()) renderer_.emplace(world).SetEdgeQuality(engine::EdgeQuality::Smoothed);
      if (renderer_) renderer_->Draw(window->Size());
    });
  }

 private:
  std::optional<engine::WorldRenderer> renderer_;
};

// Hands the world what the interface leaves of the player's fingers. Made after the interface.
class WorldTouches {
 public:
  WorldTouches(engine::WorldInput& world, engine::Interface& interface, engine::InputRouter& input, foundation::IDisposer& disposer) {
    input.Add(disposer, world);
    input.OnPointer().Subscribe(disposer, [&world, &interface](const engine::PointerEvent& event) {
      world.SetDragThreshold(DragThreshold * interface.Scale());
      // What the others hold may mean something else by the time they go up, or change what this one is about to tap.
      if (event.What == engine::PointerEvent::Kind::Down) world.CountAllAsDrags();
    });
  }

 private:
  static constexpr float DragThreshold = 12;  // in units of the interface, so that it is the same on every screen
};

}  // namespace app
