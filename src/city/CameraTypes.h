// How the camera over the map feels, in assets/config.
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

// A zoom is half of what is seen between the upper and the lower edge of a screen of 9:16, in units of the world.
struct GameCameraConfig {
  struct Sky {
    std::string City;                 // as its scene is called
    std::string Weather;              // an effect
    CameraType Camera;                // before which it falls
    float OffsetX, OffsetY, OffsetZ;  // from that camera to where it comes from, in the world
    FIELDS(City, Weather, Camera, OffsetX, OffsetY, OffsetZ)
  };

  static constexpr std::string_view File = "GameCameraConfig";
  float Pitch;  // degrees: 90 looks straight down
  float CameraDistance;
  float DecelerationFactor;  // what is left of a glide's speed after a second; at 0 it never slows down
  float MouseZoomSpeed;      // for one step of the wheel
  float MinZoom, MaxZoom, DefaultZoom, FocusZoom;
  float MaxSpeed;     // of a glide, units in a second
  float FlightSpeed;  // to another station, units in a second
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
