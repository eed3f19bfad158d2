// Helpers for cameras.
#pragma once

#include "engine/world/World.h"
#include "foundation/Dispatcher.h"

namespace engine {

// Shows more above and below on screens taller than 9:16, never less at the sides. Sizes are the units from the middle to the upper edge of
// a 9:16 screen.
class CameraAspectRatioFixer {
 public:
  CameraAspectRatioFixer(Camera& camera, const World& world) : camera_(camera), world_(world), size_(camera.OrthographicSize()) {}

  float OrthographicSize() const { return size_; }
  void SetOrthographicSize(float size);
  // Units from the middle to the upper edge of the current screen, for this size.
  float HalfHeight(float size) const;

 private:
  Camera& camera_;
  const World& world_;
  float size_;
};

// Turns the node's front to the main camera in every late update, until the node ends.
void LookAtCamera(SceneNode& node, const World& world, foundation::IDispatcher& dispatcher);

}  // namespace engine
