// Brings the level's scene into the world and puts the things of the tables at the places that it has for them.
#pragma once

#include "engine/world/Models.h"
#include "engine/world/World.h"
#include "tables/Interfaces.h"

namespace city {

class CityView {
 public:
  CityView(engine::SceneNode& scene, engine::Models& models, tables::ICityData& data, engine::World& world, foundation::ILogger& logger,
           foundation::IDisposer& disposer);

 private:
  void Furnish(engine::SceneNode& area, int stationId);

  engine::Models& models_;
  tables::ICityData& data_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
};

}  // namespace city
