// For developers: any city, whoever has paid for it.
#pragma once

#include "city/Interfaces.h"
#include "debug/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveCollection.h"

namespace city {

class CityOptions final : public foundation::Implements<debug::IOptions> {
 public:
  CityOptions(const CityConfig& cities, ICityPersistencePool& persistence, const IActiveCityIdProvider& shown, ICitySwitchService& travel)
      : cities_(cities), persistence_(persistence), shown_(shown), travel_(travel) {}

  std::vector<debug::Option> Options() override {
    std::vector<debug::Option> options;
    for (const CitySettings& city : cities_.Cities)
      if (!city.ComingSoon)
        options.push_back({"City", "Go to " + ToString(city.CityId), debug::Action{[this, &city] { GoTo(city.CityId); }}});
    return options;
  }

 private:
  // Who has a city has all those before it.
  void GoTo(CityId cityId) {
    for (const CitySettings& city : cities_.Cities) {
      if (!city.ComingSoon && !persistence_.UnlockedCities().Contains(city.CityId)) persistence_.CreateSavegame(city.CityId);
      if (city.CityId == cityId) break;
    }
    if (cityId != shown_.ActiveCityId()) travel_.SwitchTo(cityId);
  }

  const CityConfig& cities_;
  ICityPersistencePool& persistence_;
  const IActiveCityIdProvider& shown_;
  ICitySwitchService& travel_;
};

}  // namespace city
