#include "city/ConfigTypes.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "foundation/EnumNames.h"
#include "foundation/Localization.h"
#include "foundation/NumberFormatter.h"

namespace city {

std::string CitySettingsBase::CashInlineSprite() const { return fmt::format("<sprite name={}>", CashSprite); }
std::string CitySettingsBase::FormatCash(double amount) const { return CashInlineSprite() + " " + foundation::MinifyFormat(amount); }
foundation::Observable<std::string> CitySettingsBase::ObserveCash(const foundation::ILocalizationService& texts,
                                                                  const foundation::IObservable<double>& amount) const {
  return UpdateOnCurrentLanguage(amount, texts).Select([this](double now) { return FormatCash(now); });
}

const CityStationSettings& CitySettingsBase::GetFireStation(int fireStationId) const {
  const auto found = std::ranges::find(FireStations, fireStationId, &CityStationSettings::Id);
  if (found == FireStations.end())
    throw std::out_of_range(fmt::format("{} has no settings for fire station {}", DataPrefix, fireStationId));
  return *found;
}

EmergencyVehicleType CitySettingsBase::GetVehicleType(IncidentType incident, int fireStationId) const {
  const auto found = std::ranges::find_if(VehicleMappings, [&](const VehicleMapping& one) {
    return one.IncidentType == incident && one.FireStationId.value_or(fireStationId) == fireStationId;
  });
  if (found == VehicleMappings.end()) {
    throw std::out_of_range(
        fmt::format("{} has no vehicle for incident type {} at fire station {}", DataPrefix, static_cast<int>(incident), fireStationId));
  }
  return found->EmergencyVehicleType;
}

const CitySettings& CityConfig::GetSettings(CityId cityId) const {
  const auto found = std::ranges::find(Cities, cityId, &CitySettings::CityId);
  if (found == Cities.end()) throw std::out_of_range("Could not find level config for ID " + ToString(cityId));
  return *found;
}

const EventCitySettings& EventCityConfig::GetSettings(EventTheme theme) const {
  const auto found = std::ranges::find(Cities, theme, &EventCitySettings::Theme);
  if (found == Cities.end())
    throw std::out_of_range(fmt::format("Could not find level config for EventTheme {}", foundation::EnumName(theme)));
  return *found;
}

}  // namespace city
