#include "city/CityPersistence.h"

#include <stdexcept>

#include "tables/Interfaces.h"

namespace city {

CityPersistence::CityPersistence(city::CityId cityId, CitySavegame& savegame, tables::ICityData& data,
                                 const station::FireStationPersistenceFactory& stations)
    : cityId_(cityId), savegame_(savegame) {
  for (const int id : data.FireStationData().GetFireStationIds()) {
    station::FireStationSavegame& station = savegame.FireStations[id];
    if (id == 1) station.UnlockState = station::AreaUnlockState::Unlocked;
    fireStations_[id] = &stations.Create(cityId, id, station, data);
  }
}

CityPersistencePool::CityPersistencePool(CityCollectionSavegame& savegame, tables::ICityDataProvider& data,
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

void CityPersistencePool::RecreateEventSavegame() {
  if (savegame_.CurrentCityId == CityId::EventCity) throw std::logic_error("Cannot replace the event city if it is currently in use");
  replaced_.splice(replaced_.end(), savegame_.Cities.extract(CityId::EventCity));
  cities_.Remove(CityId::EventCity);
  savegame_.Cities[CityId::EventCity].IdleSavegame.LastIdleCollectedTimeStamp = clock_.UtcNow();
  if (!unlockedCities_.Contains(CityId::EventCity)) unlockedCities_.Add(CityId::EventCity);
}

}  // namespace city
