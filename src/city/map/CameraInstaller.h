#pragma once

#include "foundation/Forward.h"

namespace city {

// The map's camera, which outlives the levels.
struct CameraViewInstaller {
  static void Install(foundation::Context& game);
};

// Moves the camera over the level's city. The city's scene must be bound.
struct CameraInstaller {
  static void Install(foundation::Context& level);
};

// The traffic, people and weather that don't depend on the game, and the map's effects.
struct MapLifeInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace city
