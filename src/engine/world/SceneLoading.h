// Loads a scene of assets/scenes, some pieces in each frame, so that the loading screen keeps moving.
//
//   SceneLoading loading(models, "IdleCity", disposer);
//   while (loading.Continue() < 1) NextFrame();
//   loading.Scene().SetParent(&world.Root());
//   for (SceneNode* station : loading.Scene().FindAll("FireStation")) station->Properties().Get<int>("StationId");
//
// Several scenes can be loaded at a time. A scene ends with its owner.
#pragma once

#include <string_view>

#include "engine/world/Models.h"

namespace engine {

struct Blueprint;

class SceneLoading {
 public:
  // Throws std::out_of_range if there is no such scene.
  SceneLoading(Models& models, std::string_view name, foundation::IDisposer& owner);
  // Makes the next pieces. Returns the progress, from 0 to 1.
  float Continue();
  SceneNode& Scene() { return scene_; }

 private:
  const Blueprint& plan_;
  const std::size_t all_;  // number of nodes
  SceneNode& scene_;
  std::size_t made_ = 1, next_ = 0;
};

}  // namespace engine
