#include "analytics/AnalyticsInstaller.h"

#include "analytics/abtests/AbTestOptions.h"
#include "analytics/records/AttributionService.h"
#include "analytics/records/CountryLookup.h"
#include "analytics/records/DataPlatformSdk.h"
#include "analytics/records/EventFacts.h"
#include "analytics/records/EventHubClient.h"
#include "analytics/records/PlayerFacts.h"
#include "analytics/story/AdWatchedContextProvider.h"
#include "analytics/story/AnalyticsLogger.h"
#include "analytics/story/CityContextProvider.h"
#include "analytics/story/EconomyTransactionPayloadFactory.h"
#include "analytics/story/ProgressionMilestones.h"
#include "engine/base/ConfigFile.h"
#include "engine/program/Window.h"

namespace analytics {

void AnalyticsInstaller::Install(foundation::Context& project, const std::filesystem::path& config) {
  project.BindValue(engine::LoadConfig<AttributionConfig>(config));
  project.BindValue(engine::LoadConfig<DataPlatformConfig>(config));
  project.BindValue(engine::LoadConfig<OrvaneConfig>(config));
  project.BindValue(AbTestMetadata{});
  project.Bind<AttributionService>();
  project.Bind<PlayerFacts>();
  project.Bind<EventFacts>();
  project.Bind<EventCache>();
  project.Bind<EventHubClient>();
  project.Bind<CountryLookup>();
  project.Bind<DataPlatformSdk>();

  project.Bind<EconomyTransactionPayloadFactory>();
  project.Bind<AnalyticsLogger>();
}

void AbTestInstaller::Install(foundation::Context& savegame) {
  savegame.Bind<AbTestModel>();
  savegame.Bind<OrvaneClient>();
  savegame.Bind<AbTestOptions>();
}

void ProgressInstaller::Install(foundation::Context& level) {
  level.Bind<CityContextProvider>();
  level.Bind<AdWatchedContextProvider>();
  level.Bind<ProgressionMilestones>();
}

}  // namespace analytics
