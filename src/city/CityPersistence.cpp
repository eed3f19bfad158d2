#include "city/CityPersistence.h"

#include <stdexcept>

#include "station/Interfaces.h"

namespace city {

CityPersistence::CityPersistence(city::CityId cityId, CitySavegame& savegame, station::ICityData& data,
                                 const station::FireStationPersistenceFactory& stations)
    : cityId_(cityId), savegame_(savegame) {
  for (const int id : data.FireStationData().GetFireStationIds()) {
    station::FireStationSavegame& station = savegame.FireStations[id];
    if (id == 1) station.UnlockState = station::AreaUnlockState::Unlocked;
    fireStations_[id] = &stations.Create(cityId, id, station, data);
  }
}

CityPersistencePool::CityPersistencePool(CityCollectionSavegame& savegame, station::ICityDataProvider& data,
                                         const station::FireStationPersistenceFactory& stations, const foundation::IClock& clock)
    : savegame_(savegame), clock_(clock), cities_([&](CityId id) {
        const auto city = savegame.Cities.find(id);
        if (city == savegame.Cities.end()) throw std::out_of_range("There is no Savegame for City: " + ToString(id));
        return std::make_unique<CityPersistence>(id, city->second, data.GetCityData(id), stations);
      }) {
  for (const auto& [id, city] : savegame.Cities) unlockedCities_.Add(id);
}

void CityPersistencePool::CreateSavegame(CityId cityId) {
  if (savegame_.Cities.contains(cityId)) throw std::logic_error(ToString(cityId) + " City Savegame already exists");
  savegame_.Cities[cityId].IdleSavegame.LastIdleCollectedTimeStamp = clock_.UtcNow();
  unlockedCities_.Add(cityId);
}

}  // namespace city
