#include "engine/world/CameraHelpers.h"

#include <algorithm>
#include <glm/gtc/constants.hpp>

#include "engine/base/SafeArea.h"

namespace engine {

void CameraAspectRatioFixer::SetOrthographicSize(float size) {
  size_ = size;
  camera_.SetOrthographic(HalfHeight(size));
}

float CameraAspectRatioFixer::HalfHeight(float size) const {
  return size * std::max(1.f, AspectRatioHelper::HeightIncreaseFactor(world_.ScreenSize()));
}

void LookAtCamera(SceneNode& node, const World& world, foundation::IDispatcher& dispatcher) {
  dispatcher.EveryLateUpdate().Subscribe(node, [&node, &world] {
    if (const Camera* camera = world.MainCamera())
      node.SetWorldRotation(camera->Place().WorldRotation() * glm::angleAxis(glm::pi<float>(), glm::vec3(0, 1, 0)));
  });
}

}  // namespace engine
