// A tap on a fire station, or on its ambulances, brings it into the middle of the screen.
#pragma once

#include "city/Interfaces.h"
#include "city/map/GameCameraView.h"

namespace city {

class StationFocus final {
 public:
  StationFocus(const engine::SceneNode& scene, const GameCameraView& view, const GameCameraConfig& config, IGameCameraController& camera,
               foundation::IDisposer& disposer) {
    for (const char* tag : {"Station", "Complex"})
      for (engine::SceneNode* place : scene.FindAll(tag))
        place->Input().Clicks().Subscribe(disposer, [&view, &config, &camera, place] {
          const bool looksAtRoom = view.OrthographicSize() < (config.FocusZoom + config.DefaultZoom) / 2;
          if (!looksAtRoom) camera.FocusOn(place->Find("FocusPoint")->WorldPosition(), 1, CameraZoomLevel::Default);
        });
  }
};

}  // namespace city
