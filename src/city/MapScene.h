// What a city's scene file says to the camera.
//
//   node #Boundaries 0 0 4 Width=90 Depth=70               ; the ground that the player may see, around this point
//   station #Station2 20 0 -10 tag=Station StationId=2     ; the player first sees the last one that is unlocked
#pragma once

#include "city/Types.h"
#include "engine/SceneNode.h"
#include "foundation/Logger.h"

namespace city {

struct MapScene {
  engine::Bounds Boundaries{{0, 0, 0}, {60, 0, 60}};
  glm::vec3 StartPosition{0};
};

MapScene ReadMapScene(const engine::SceneNode& scene, const CitySavegame& city, foundation::ILogger& logger);

}  // namespace city
