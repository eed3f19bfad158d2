// The city that the player plays. One that this game can't show stays stored until he chooses another; the highest unlocked one
// takes its place.
#pragma once

#include <algorithm>

#include "city/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"

namespace city {

class ProgressPersistence final : public foundation::Implements<IProgressPersistence> {
 public:
  ProgressPersistence(CityCollectionSavegame& savegame, const CityConfig& cities, foundation::IDisposer& disposer)
      : currentCityId_(
            CityToPlay(savegame, cities), [&savegame](CityId city) { savegame.CurrentCityId = city; }, disposer) {}
  foundation::ReactiveProperty<CityId>& CurrentCityId() override { return currentCityId_; }

 private:
  static CityId CityToPlay(const CityCollectionSavegame& savegame, const CityConfig& cities) {
    CityId highest = cities.Cities.front().CityId;
    for (const CitySettings& city : cities.Cities) {
      if (city.CityId == savegame.CurrentCityId) return city.CityId;
      if (savegame.Cities.contains(city.CityId)) highest = std::max(highest, city.CityId);
    }
    return highest;
  }

  foundation::ReactiveProperty<CityId> currentCityId_;
};

class ProgressModel final : public foundation::Implements<IActiveCityIdProvider> {
 public:
  explicit ProgressModel(IProgressPersistence& progress) : activeCityId_(progress.CurrentCityId().Value()) {}
  CityId ActiveCityId() const override { return activeCityId_; }

 private:
  const CityId activeCityId_;
};

}  // namespace city
