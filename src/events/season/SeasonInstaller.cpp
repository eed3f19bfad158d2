#include "events/season/SeasonInstaller.h"

#include "captains/ChestInterfaces.h"
#include "city/Interfaces.h"
#include "economy/Interfaces.h"
#include "emergencies/Interfaces.h"
#include "events/RewardProcessor.h"
#include "events/season/SeasonPassData.h"
#include "events/season/SeasonPassGameItemProcessors.h"
#include "events/season/SeasonPassModelProvider.h"
#include "events/season/SeasonPassPremiumBoost.h"
#include "events/season/SeasonPassTrackingModel.h"
#include "events/season/SeasonPointsDistributionModel.h"
#include "foundation/EventBus.h"
#include "foundation/Scheduler.h"
#include "items/FeedbackInterfaces.h"
#include "tables/Interfaces.h"
#include "tutorials/Interfaces.h"

namespace events {

void SeasonPassDataInstaller::Install(foundation::Context& project) { project.Bind<SeasonPassData>(); }

void SeasonPassPersistenceInstaller::Install(foundation::Context& savegame) {
  savegame.BindFactory<SeasonPassPersistence, SeasonPassPersistenceFactory>();
  savegame.Bind<SeasonPassFeaturePersistence>();
}

void SeasonPassInstaller::Install(foundation::Context& level) {
  level.Bind<SeasonPassTrackingModel>();
  level.BindFactory<SeasonPassRewardModelPool, SeasonPassRewardModelPoolFactory>();
  level.BindFactory<SeasonPassModel, SeasonPassModelFactory>();
  level.Bind<SeasonPassModelProvider>();
  level.Bind<SeasonPointGameItemProcessor>();
  level.Bind<SeasonPassTicketGameItemProcessor>();
  level.BindAtOnce<SeasonPointsDistributionModel>();
  level.BindAtOnce<SeasonPassPremiumBoost>();
}

}  // namespace events
