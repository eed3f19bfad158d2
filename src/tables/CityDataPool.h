#pragma once

#include <memory>

#include "foundation/ContextParts.h"
#include "foundation/Lazy.h"
#include "tables/Interfaces.h"

namespace events {
class IEventCityPersistencePool;
}

namespace tables {

class CityDataPool final : public foundation::Implements<ICityDataPool> {
 public:
  CityDataPool(const city::CityConfig& cities, const events::EventCityConfig& eventCities, IImportEntityProvider& sheets);
  ICityData& GetCityData(city::CityId cityId) override { return *cities_[cityId]; }
  ICityData& GetEventCityData(events::EventTheme theme) override { return *eventCities_[theme]; }

 private:
  foundation::LazyDictionary<city::CityId, std::unique_ptr<ICityData>> cities_;
  foundation::LazyDictionary<events::EventTheme, std::unique_ptr<ICityData>> eventCities_;
};

class CityDataProvider final : public foundation::Implements<ICityDataProvider> {
 public:
  CityDataProvider(ICityDataPool& pool, events::IEventCityPersistencePool* eventCities) : pool_(pool), eventCities_(eventCities) {}
  ICityData& GetCityData(city::CityId cityId) override;

 private:
  ICityDataPool& pool_;
  events::IEventCityPersistencePool* eventCities_;  // none while the game has no events
};

}  // namespace tables
