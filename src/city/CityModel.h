// The city on show, with everything that happens in its fire stations.
#pragma once

#include "city/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"
#include "station/StationInterfaces.h"

namespace city {

class CityModel final : public foundation::Implements<ICityModel> {
 public:
  CityModel(ICityPersistence& city, const station::FireStationModelFactory& stations, foundation::IDisposer& disposer);

  const std::vector<station::IFireStationModel*>& FireStations() override { return fireStations_; }
  station::IFireStationModel& GetFireStation(int fireStationId) override;
  const foundation::ReactiveProperty<int>& HighestUnlockedFireStationId() override { return highestUnlocked_; }

 private:
  std::vector<station::IFireStationModel*> fireStations_;
  foundation::ReactiveProperty<int> highestUnlocked_;
};

}  // namespace city
