#include "city/ItemLook.h"

#include <fmt/format.h>

#include <algorithm>

#include "city/Types.h"
#include "foundation/EnumNames.h"

namespace city {

int LookAtLevel(int level, int maxLevel) {
  constexpr int Looks = 3;
  return std::clamp(1 + Looks * (level - 1) / std::max(maxLevel, 1), 1, Looks);
}

std::string ItemModel(station::AreaType area, int itemType, int look) { return fmt::format("{}_{}", GetModels(area, itemType), look); }

std::string VehicleModel(station::AreaType garage, int look) {
  return fmt::format("{}_{}", garage == station::AreaType::MedicalGarage ? "ambulance" : "fire_truck", look);
}

AreaItemSettings GetItemSettings(const AreaInfoPanelConfig& config, const CitySettingsBase& city, station::AreaType area, int itemType) {
  AreaItemSettings item = config.GetItemSettings(area, itemType);
  if (area != station::AreaType::Garage || itemType != static_cast<int>(station::GarageItemType::FireTruck)) return item;
  const station::EmergencyVehicleType vehicle = city.GetVehicleType(station::IncidentType::Fire);
  if (vehicle == station::EmergencyVehicleType::FireTruck) return item;
  item.Name = fmt::format("Garage{}", foundation::EnumName(vehicle));
  item.Icon.reset();
  return item;
}

// The garage has the vehicle on its sign.
std::string GetAreaIcon(const AreaInfoPanelConfig& config, const CitySettingsBase& city, station::AreaType area) {
  if (area != station::AreaType::Garage) return config.GetAreaSettings(area).Icon;
  return GetItemSettings(config, city, area, static_cast<int>(station::GarageItemType::FireTruck)).IconSprite();
}

}  // namespace city
