// Gives season points for event milestones and for won battles, while a season runs.
#pragma once

#include "emergencies/Forward.h"
#include "events/Interfaces.h"
#include "foundation/Disposer.h"
#include "foundation/Forward.h"

namespace events {

class SeasonPassFeaturePersistence;

class SeasonPointsDistributionModel final {
 public:
  SeasonPointsDistributionModel(const ISeasonPassStateProvider& season, SeasonPassFeaturePersistence& persistence,
                                const ISeasonPassData& data, const IEventCityFeatureModel& events,
                                const emergencies::IFireEmergencyFeatureModel& fires, foundation::IEventBus& bus,
                                foundation::IDisposer& disposer);
};

}  // namespace events
