// Settings of the map's camera, in assets/config.
#pragma once

#include <algorithm>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "city/Types.h"
#include "engine/base/Ease.h"
#include "foundation/Fields.h"

namespace city {

// A zoom is half of the height that a 9:16 screen shows, in units of the world.
struct GameCameraConfig {
  struct Sky {
    std::string City;                 // the city's DataPrefix
    std::string Weather;              // name of an effect
    CameraType Camera;                // the effect moves with it
    float OffsetX, OffsetY, OffsetZ;  // from the camera to the effect, in the world
    FIELDS(City, Weather, Camera, OffsetX, OffsetY, OffsetZ)
  };

  static constexpr std::string_view File = "GameCameraConfig";
  float Pitch;  // degrees: 90 looks straight down
  float CameraDistance;
  float DecelerationFactor;  // the share of a glide's speed that is left after a second; 0: never slows down
  float MouseZoomSpeed;      // for each step of the wheel
  float MinZoom, MaxZoom, DefaultZoom, FocusZoom;
  float MaxSpeed;     // of a glide, units per second
  float FlightSpeed;  // to another station, units per second
  engine::Ease FlightEase;
  float FocusTweenDuration, ZoomTweenDuration;
  std::vector<Sky> Skies;
  FIELDS(Pitch, CameraDistance, DecelerationFactor, MouseZoomSpeed, MinZoom, MaxZoom, DefaultZoom, FocusZoom, MaxSpeed, FlightSpeed,
         FlightEase, FocusTweenDuration, ZoomTweenDuration, Skies)

  float ZoomLevelToFactor(CameraZoomLevel zoomLevel) const {
    switch (zoomLevel) {
      case CameraZoomLevel::Default:
        return Clamp(DefaultZoom);
      case CameraZoomLevel::Min:
        return MinZoom;
      case CameraZoomLevel::Max:
        return MaxZoom;
      case CameraZoomLevel::Focus:
        return Clamp(FocusZoom);
    }
    throw std::out_of_range("zoomLevel");
  }
  float Clamp(float zoom) const { return std::clamp(zoom, MinZoom, MaxZoom); }
};

}  // namespace city
