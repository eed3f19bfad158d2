// The cities. Savegames and tables store the numbers: never change one.
#pragma once

#include <string>

namespace city {

enum class IncidentType { Fire = 0, Medical = 1 };

enum class EmergencyVehicleType { FireTruck = 0, Ambulance = 1, Boat = 2, SnowTruck = 3 };

enum class CityId { IdleCity = 1, CapitalCity = 2, ComingSoon = 3, DesertCity = 4, EventCity = 10000 };

std::string ToString(CityId cityId);

// How close the map's camera is; GameCameraConfig has the values.
enum class CameraZoomLevel { Default = 0, Min = 1, Max = 2, Focus = 3 };
// The map, the selection of captains for a battle, and the burning house.
enum class CameraType { Game = 0, CharacterSelection = 1, City = 2 };

// The themes of the event city.
enum class EventTheme { TropicalCity = 1, ArcticCity = 2 };

}  // namespace city
