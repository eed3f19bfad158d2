#include "city/ItemLook.h"

#include <fmt/format.h>

#include <algorithm>

namespace city {

int LookAtLevel(int level, int maxLevel) {
  constexpr int Looks = 3;
  return std::clamp(1 + Looks * (level - 1) / std::max(maxLevel, 1), 1, Looks);
}

std::string ItemModel(station::AreaType area, int itemType, int look) { return fmt::format("{}_{}", GetModels(area, itemType), look); }

std::string VehicleModel(station::AreaType garage, int look) {
  return fmt::format("{}_{}", garage == station::AreaType::MedicalGarage ? "ambulance" : "fire_truck", look);
}

}  // namespace city
