// Small companions of cameras.
#pragma once

#include "engine/world/World.h"
#include "foundation/Dispatcher.h"

namespace engine {

// On screens taller than 9:16 the camera shows more above and below, never less at the sides. Its sizes mean what is seen from the
// middle to the upper edge of a screen that isn't as tall.
class CameraAspectRatioFixer {
 public:
  CameraAspectRatioFixer(Camera& camera, const World& world) : camera_(camera), world_(world), size_(camera.OrthographicSize()) {}

  float OrthographicSize() const { return size_; }
  void SetOrthographicSize(float size);
  // What the camera shows at a size, from the middle to the upper edge.
  float HalfHeight(float size) const;

 private:
  Camera& camera_;
  const World& world_;
  float size_;
};

// Keeps the node's front towards the viewer, after everything has moved, until the node ends.
void LookAtCamera(SceneNode& node, const World& world, foundation::IDispatcher& dispatcher);

}  // namespace engine
