// Tells how far the player gets, each step once, when he takes it. What he had reached before the level began is never told again.
#pragma once

#include "analytics/Interfaces.h"
#include "city/Interfaces.h"
#include "emergencies/Interfaces.h"
#include "events/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/EventBus.h"
#include "foundation/ReactiveProperty.h"
#include "station/Interfaces.h"
#include "station/WaterInterfaces.h"
#include "tutorials/Interfaces.h"

namespace analytics {

class ProgressionMilestones final : public foundation::Implements<foundation::IInitializable> {
 public:
  ProgressionMilestones(IAnalyticsBus* bus, const ICityContextProvider& context, city::ICityModel& city,
                        const city::IActiveCityIdProvider& activeCity, city::ICityPersistencePool& cities,
                        const city::CityCollectionSavegame& savegame, station::IAreaUpgradesCountModel& upgrades,
                        const station::IWaterStationModel* water, tutorials::ITutorialPoolPersistence& lessons,
                        emergencies::IFireEmergencyFeatureModel& fires, const events::IEventCityFeatureModel* events,
                        const events::ICurrentSeasonPassProvider* seasons, foundation::IEventBus& messages, foundation::IDisposer& disposer)
      : bus_(bus),
        context_(context),
        city_(city),
        activeCity_(activeCity),
        cities_(cities),
        savegame_(savegame),
        upgrades_(upgrades),
        water_(water),
        lessons_(lessons),
        fires_(fires),
        events_(events),
        seasons_(seasons),
        messages_(messages),
        disposer_(disposer),
        season_(disposer) {}

  void Initialize() override;

 private:
  void WatchComplexes();
  void WatchLessons();
  void WatchFires();
  void WatchItems(station::IFireStationModel& station);
  void WatchAreas(station::IFireStationModel& station);
  void WatchTotalUpgrades();
  void WatchEvent();
  void WatchSeason(events::ISeasonPassModel& season);
  void Tell(const std::string& milestone, SourceContext context = {});
  void TellName(std::string name);

  IAnalyticsBus* const bus_;  // null while nobody listens
  const ICityContextProvider& context_;
  city::ICityModel& city_;
  const city::IActiveCityIdProvider& activeCity_;
  city::ICityPersistencePool& cities_;
  const city::CityCollectionSavegame& savegame_;
  station::IAreaUpgradesCountModel& upgrades_;
  const station::IWaterStationModel* const water_;
  tutorials::ITutorialPoolPersistence& lessons_;
  emergencies::IFireEmergencyFeatureModel& fires_;
  const events::IEventCityFeatureModel* const events_;
  const events::ICurrentSeasonPassProvider* const seasons_;
  foundation::IEventBus& messages_;
  foundation::IDisposer& disposer_;
  foundation::CustomLifecycle season_;
};

}  // namespace analytics
