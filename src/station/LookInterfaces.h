// What shows an item: models, written in assets/models/furniture.txt and vehicles.txt, and on panels its name and icon.
#pragma once

#include <string>

#include "city/Forward.h"
#include "city/Types.h"
#include "station/Types.h"

namespace station {

struct AreaInfoPanelConfig;
struct AreaItemSettings;

std::string GetModels(city::EmergencyVehicleType vehicle);  // what they are called in assets/models, without their looks: "fire_truck"

// Some crews drive out in boats: that is GarageBoat, in its terms and icons.
AreaItemSettings GetItemSettings(const AreaInfoPanelConfig& config, const city::CitySettingsBase& city, const AreaId& area, int itemType);
std::string GetAreaName(const city::CitySettingsBase& city, const AreaId& area);  // a term
std::string GetAreaIcon(const AreaInfoPanelConfig& config, const city::CitySettingsBase& city, const AreaId& area);

}  // namespace station
