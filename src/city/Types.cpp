#include "city/Types.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "foundation/EnumNames.h"

namespace city {

std::string ToString(CityId cityId) {
  const std::string_view name = foundation::EnumName(cityId);
  return name.empty() ? std::to_string(static_cast<int>(cityId)) : std::string(name);
}

std::string CitySettingsBase::CashInlineSprite() const { return fmt::format("<sprite name={}>", CashSprite); }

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

}  // namespace city
