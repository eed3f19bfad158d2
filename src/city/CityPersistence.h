// The unlocked cities as they are stored. A city's records become values to watch when somebody first asks for it.
#pragma once

#include <memory>

#include "city/Interfaces.h"
#include "foundation/Clock.h"
#include "foundation/Context.h"
#include "foundation/Lazy.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveCollection.h"
#include "station/Interfaces.h"

namespace tables {
class ICityDataProvider;
}

namespace city {

class CityPersistence final : public ICityPersistence {
 public:
  // Of the stations in the city's table; those that the savegame lacks are added. Nobody buys the first one.
  CityPersistence(city::CityId cityId, CitySavegame& savegame, tables::ICityData& data,
                  const station::FireStationPersistenceFactory& stations, foundation::ILogger& logger);

  city::CityId CityId() const override { return cityId_; }
  const foundation::Dictionary<int, station::IFireStationPersistence*>& FireStations() override { return fireStations_; }
  CitySavegame& Savegame() override { return savegame_; }

 private:
  const city::CityId cityId_;
  CitySavegame& savegame_;
  foundation::Dictionary<int, station::IFireStationPersistence*> fireStations_;
};

class CityPersistencePool final : public foundation::Implements<ICityPersistencePool> {
 public:
  CityPersistencePool(CityCollectionSavegame& savegame, tables::ICityDataProvider& data,
                      const station::FireStationPersistenceFactory& stations, const foundation::IClock& clock, foundation::ILogger& logger);

  const foundation::ReactiveCollection<CityId>& UnlockedCities() override { return unlockedCities_; }
  ICityPersistence& GetCityPersistence(CityId cityId) override { return *cities_[cityId]; }
  void CreateSavegame(CityId cityId) override;
  void RecreateEventSavegame() override;

 private:
  CityCollectionSavegame& savegame_;
  const foundation::IClock& clock_;
  foundation::ReactiveCollection<CityId> unlockedCities_;
  foundation::LazyDictionary<CityId, std::unique_ptr<CityPersistence>> cities_;
  std::list<foundation::Dictionary<CityId, CitySavegame>::Entry> replaced_;  // the present level may still look at them
};

}  // namespace city
