// Which model shows an item. They are written in assets/models/furniture.txt and vehicles.txt.
#pragma once

#include <string>

#include "station/Types.h"

namespace city {

// Things look better twice while their level rises. Look 1 is the plain one, shown before the first level too.
int LookAtLevel(int level, int maxLevel);

std::string ItemModel(station::AreaType area, int itemType, int look);
std::string VehicleModel(station::AreaType garage, int look);

}  // namespace city
