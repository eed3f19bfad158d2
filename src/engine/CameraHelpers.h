// Small companions of cameras.
#pragma once

#include "engine/World.h"
#include "foundation/Dispatcher.h"

namespace engine {

// On screens taller than 9:16 the camera shows more above and below, never less at the sides.
class CameraAspectRatioFixer {
 public:
  CameraAspectRatioFixer(Camera& camera, const World& world, foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer);

 private:
  void Fix();
  static constexpr float KFloatEpsilon = 0.01f;
  Camera& camera_;
  const World& world_;
  const float initialSize_;
  float factor_ = 1;
};

// Keeps the node's front towards the viewer, after everything has moved, until the node ends.
void LookAtCamera(SceneNode& node, const World& world, foundation::IDispatcher& dispatcher);

}  // namespace engine
