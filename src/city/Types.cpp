#include "city/Types.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "foundation/EnumNames.h"
#include "foundation/NumberFormatter.h"

namespace city {

std::string ToString(CityId cityId) {
  const std::string_view name = foundation::EnumName(cityId);
  return name.empty() ? std::to_string(static_cast<int>(cityId)) : std::string(name);
}

std::string CitySettingsBase::CashInlineSprite() const { return fmt::format("<sprite name={}>", CashSprite); }
std::string CitySettingsBase::FormatCash(double amount) const { return CashInlineSprite() + " " + foundation::MinifyFormat(amount); }

const CityStationSettings& CitySettingsBase::GetFireStation(int fireStationId) const {
  const auto found = std::ranges::find(FireStations, fireStationId, &CityStationSettings::Id);
  if (found == FireStations.end())
    throw std::out_of_range(fmt::format("{} has no settings for fire station {}", DataPrefix, fireStationId));
  return *found;
}

station::EmergencyVehicleType CitySettingsBase::GetVehicleType(station::IncidentType incident) const {
  const auto found = std::ranges::find(VehicleMappings, incident, &VehicleMapping::IncidentType);
  if (found == VehicleMappings.end()) {
    throw std::out_of_range(fmt::format("{} has no vehicle for incident type {}", DataPrefix, static_cast<int>(incident)));
  }
  return found->EmergencyVehicleType;
}

const CitySettings& CityConfig::GetSettings(CityId cityId) const {
  const auto found = std::ranges::find(Cities, cityId, &CitySettings::CityId);
  if (found == Cities.end()) throw std::out_of_range("Could not find level config for ID " + ToString(cityId));
  return *found;
}

const AreaSettings& AreaInfoPanelConfig::GetAreaSettings(station::AreaType areaType) const {
  const auto found = std::ranges::find(Areas, areaType, &AreaSettings::AreaType);
  if (found == Areas.end()) throw std::out_of_range(fmt::format("No panel settings for area {}", static_cast<int>(areaType)));
  return *found;
}

const AreaItemSettings& AreaInfoPanelConfig::GetItemSettings(station::AreaType areaType, int itemType) const {
  const std::vector<AreaItemSettings>& items = GetAreaSettings(areaType).Items;
  const auto found = std::ranges::find(items, itemType, &AreaItemSettings::ItemType);
  if (found == items.end()) throw std::out_of_range("No panel settings for " + station::GetModels(areaType, itemType));
  return *found;
}

const StatSettings& AreaInfoPanelConfig::GetStatSettings(station::StatType statType) const {
  const auto found = std::ranges::find(Stats, statType, &StatSettings::StatType);
  if (found == Stats.end()) throw std::out_of_range(fmt::format("No panel settings for stat {}", static_cast<int>(statType)));
  return *found;
}

std::string GetAreaName(station::AreaType areaType) { return fmt::format("AreaName{}", station::ToString(areaType)); }
std::string GetAreaExpandDescription(station::AreaType areaType) { return fmt::format("AreaDescription{}", station::ToString(areaType)); }

}  // namespace city
