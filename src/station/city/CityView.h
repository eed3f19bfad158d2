// Adds the level's scene to the world, in the light of its city.
#pragma once

#include "engine/world/World.h"

namespace station {

class CityView {
 public:
  CityView(engine::SceneNode& scene, engine::World& world);
};

}  // namespace station
