// Brings the level's scene into the world and puts the things of the tables at the places that it has for them.
#pragma once

#include "engine/Models.h"
#include "engine/World.h"
#include "station/Interfaces.h"

namespace city {

class CityView {
 public:
  CityView(engine::SceneNode& scene, engine::Models& models, station::ICityData& data, engine::World& world, foundation::ILogger& logger,
           foundation::IDisposer& disposer);

 private:
  void Furnish(engine::SceneNode& area, int stationId);

  engine::Models& models_;
  station::ICityData& data_;
  foundation::ILogger& logger_;
  foundation::IDisposer& disposer_;
};

}  // namespace city
