#include "engine/CameraHelpers.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/constants.hpp>

#include "engine/SafeArea.h"

namespace engine {

CameraAspectRatioFixer::CameraAspectRatioFixer(Camera& camera, const World& world, foundation::IDispatcher& dispatcher,
                                               foundation::IDisposer& disposer)
    : camera_(camera), world_(world), initialSize_(camera.OrthographicSize()) {
  Fix();
  dispatcher.EveryUpdate().Subscribe(disposer, [this] { Fix(); });
}

void CameraAspectRatioFixer::Fix() {
  const float factor = AspectRatioHelper::HeightIncreaseFactor(world_.ScreenSize());
  if (std::abs(factor - factor_) < KFloatEpsilon) return;
  factor_ = std::max(factor, 1.f);
  camera_.SetOrthographic(factor_ * initialSize_);
}

void LookAtCamera(SceneNode& node, const World& world, foundation::IDispatcher& dispatcher) {
  dispatcher.EveryLateUpdate().Subscribe(node, [&node, &world] {
    if (const Camera* camera = world.MainCamera())
      node.SetWorldRotation(camera->Place().WorldRotation() * glm::angleAxis(glm::pi<float>(), glm::vec3(0, 1, 0)));
  });
}

}  // namespace engine
