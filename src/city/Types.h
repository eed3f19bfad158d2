// Names of the cities. The numbers are stored in savegames and tables: never change one.
#pragma once

namespace city {

enum class CityId { IdleCity = 1, CapitalCity = 2, ComingSoon = 3, DesertCity = 4, EventCity = 10000 };

}  // namespace city
