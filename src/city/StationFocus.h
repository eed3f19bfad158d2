// A tap on a fire station brings it into the middle of the screen.
#pragma once

#include "city/Interfaces.h"
#include "engine/SceneNode.h"

namespace city {

class StationFocus final {
 public:
  StationFocus(const engine::SceneNode& scene, IGameCameraController& camera, foundation::IDisposer& disposer) {
    for (engine::SceneNode* station : scene.FindAll("Station"))
      station->Input().Clicks().Subscribe(disposer,
                                          [&camera, station] { camera.FocusOn(station->WorldPosition(), 1, CameraZoomLevel::Default); });
  }
};

}  // namespace city
