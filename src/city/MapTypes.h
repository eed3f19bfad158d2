// The settings for the camera in a city's scene file.
//
//   ; The ground that the player may see, around this point
//   node #Boundaries 0 0 4 Width=90 Depth=70
#pragma once

#include "engine/base/Bounds.h"

namespace city {

struct MapScene {
  engine::Bounds Boundaries{{0, 0, 0}, {60, 0, 60}};
  glm::vec3 StartPosition{0};
};

}  // namespace city
