// The cities. The numbers are stored in savegames and tables: never change one.
#pragma once

#include <string>

#include "economy/Types.h"
#include "foundation/Dictionary.h"
#include "foundation/SerializableTime.h"
#include "station/Types.h"

namespace city {

enum class CityId { IdleCity = 1, CapitalCity = 2, ComingSoon = 3, DesertCity = 4, EventCity = 10000 };

struct CitySavegame {
  foundation::Dictionary<int, station::FireStationSavegame> FireStations;
  economy::AdBoostSavegame AdBoost;
  economy::IdleSavegame IdleSavegame;
  economy::TimedBoostPoolSavegame TimedBoostPoolSavegame;
  static void Fields(auto& record, auto&& field) {
    field("FireStations", record.FireStations);
    field("AdBoost", record.AdBoost);
    field("IdleSavegame", record.IdleSavegame);
    field("TimedBoostPoolSavegame", record.TimedBoostPoolSavegame);
  }
};

struct CityCollectionSavegame {
  CityId CurrentCityId = CityId::IdleCity;
  foundation::Dictionary<CityId, CitySavegame> Cities;  // the unlocked ones
  static void Fields(auto& record, auto&& field) {
    field("CurrentCityId", record.CurrentCityId);
    field("Cities", record.Cities);
  }
};

struct HudSavegame {
  foundation::SerializableDateTime StatisticsLastSeenDate;
  static void Fields(auto& record, auto&& field) { field("StatisticsLastSeenDate", record.StatisticsLastSeenDate); }
};

struct WhatsNewSavegame {
  bool IsAppFreshInstalled = true;
  foundation::Dictionary<std::string, bool> SeenUpdates;
  static void Fields(auto& record, auto&& field) {
    field("IsAppFreshInstalled", record.IsAppFreshInstalled);
    field("SeenUpdates", record.SeenUpdates);
  }
};

}  // namespace city
