// Scenes of assets/scenes, loaded side by side. A scene is a node with everything that its file describes below it.
//
//   Scenes scenes(models, dispatcher);
//   scenes.Load("idle_city", level, world.Root(), [&](float progress) { bar.SetValue(progress); })
//       .Then(disposer, [&](const Ref<SceneNode>& city) { Start(*city.Get()); });
//   for (SceneNode* station : city.FindAll("FireStation")) station->Properties().Get<int>("StationId");
//
// A scene is unloaded by the end of its owner.
#pragma once

#include <functional>
#include <string_view>

#include "engine/Models.h"
#include "foundation/Dispatcher.h"
#include "foundation/Promise.h"
#include "foundation/Ref.h"

namespace engine {

class Scenes {
 public:
  using Progress = std::function<void(float)>;  // from 0 to 1

  Scenes(Models& models, foundation::IDispatcher& dispatcher) : models_(models), dispatcher_(dispatcher) {}

  // At once.
  SceneNode& LoadNow(std::string_view name, foundation::IDisposer& owner, SceneNode& parent);
  // A piece in each frame, so that the game stays fluent. Tells the progress in each of them, and 1 at the end. The scene is
  // seen when it is complete. A scene that doesn't exist rejects the promise.
  foundation::Promise<foundation::Ref<SceneNode>> Load(std::string_view name, foundation::IDisposer& owner, SceneNode& parent,
                                                       Progress progress = nullptr);

 private:
  Models& models_;
  foundation::IDispatcher& dispatcher_;
};

}  // namespace engine
