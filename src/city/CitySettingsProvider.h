#pragma once

#include "city/Interfaces.h"
#include "events/Interfaces.h"
#include "foundation/ContextParts.h"

namespace city {

class CitySettingsProvider final : public foundation::Implements<ICitySettingsProvider> {
 public:
  CitySettingsProvider(const CityConfig& cities, const events::EventCityConfig* eventCities, events::IEventCityPersistencePool* events)
      : cities_(cities), eventCities_(eventCities), events_(events) {}

  const CitySettingsBase& GetSettings(CityId cityId) const override {
    if (cityId != CityId::EventCity || !eventCities_) return cities_.GetSettings(cityId);
    events::IEventCityPersistence* const event = events_ ? events_->GetCurrentEventCity() : nullptr;
    return eventCities_->GetSettings(event ? event->MetaPersistence().Theme() : events::EventTheme::TropicalCity);
  }

 private:
  const CityConfig& cities_;
  const events::EventCityConfig* const eventCities_;
  events::IEventCityPersistencePool* const events_;
};

}  // namespace city
