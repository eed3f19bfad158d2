// The city that the player plays. One that this game can't show stays stored until he chooses another; the highest unlocked one
// takes its place.
#pragma once

#include <algorithm>

#include "city/Interfaces.h"
#include "events/Interfaces.h"
#include "foundation/Clock.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"

namespace city {

class ProgressPersistence final : public foundation::Implements<IProgressPersistence> {
 public:
  ProgressPersistence(CityCollectionSavegame& savegame, const CityConfig& cities, foundation::IDisposer& disposer)
      : savegame_(savegame),
        cities_(cities),
        currentCityId_(
            CityToPlay(), [&savegame](CityId city) { savegame.CurrentCityId = city; }, disposer) {}

  foundation::ReactiveProperty<CityId>& CurrentCityId() override { return currentCityId_; }
  bool TryExitEventCity() override {
    if (currentCityId_.Value() != CityId::EventCity) return false;
    currentCityId_.Set(HighestCity());
    return true;
  }

 private:
  CityId CityToPlay() const {
    const CityId stored = savegame_.CurrentCityId;
    const bool isKnown = stored == CityId::EventCity ? savegame_.Cities.contains(stored)
                                                     : std::ranges::count(cities_.Cities, stored, &CitySettings::CityId) > 0;
    return isKnown ? stored : HighestCity();
  }
  CityId HighestCity() const {
    CityId highest = cities_.Cities.front().CityId;
    for (const CitySettings& city : cities_.Cities)
      if (savegame_.Cities.contains(city.CityId)) highest = std::max(highest, city.CityId);
    return highest;
  }

  const CityCollectionSavegame& savegame_;
  const CityConfig& cities_;
  foundation::ReactiveProperty<CityId> currentCityId_;
};

// An event city that is over isn't shown any more, nor one that the player has never joined: the savegame has lost his event, though the
// calendar may have brought it back.
class ProgressModel final : public foundation::Implements<IActiveCityIdProvider> {
 public:
  ProgressModel(IProgressPersistence& progress, events::IEventCityPersistencePool* events, const foundation::IClock& clock)
      : activeCityId_(CityToShow(progress, events ? events->GetCurrentEventCity() : nullptr, clock.UtcNow())) {}
  CityId ActiveCityId() const override { return activeCityId_; }

 private:
  static CityId CityToShow(IProgressPersistence& progress, events::IEventCityPersistence* event, foundation::DateTime now) {
    if (!event || !event->HasStartedEvent().Value() || now > event->MetaPersistence().EndAtUtc()) progress.TryExitEventCity();
    return progress.CurrentCityId().Value();
  }

  const CityId activeCityId_;
};

}  // namespace city
