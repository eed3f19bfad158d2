#include <random>

#include "analytics/AnalyticsInstaller.h"
#include "app/ApplicationService.h"
#include "app/AudioService.h"
#include "app/BackButtonService.h"
#include "app/BuildInfoProvider.h"
#include "app/BuildOptions.h"
#include "app/CloseGameService.h"
#include "app/GameStateService.h"
#include "app/Installers.h"
#include "app/LoadingScreenService.h"
#include "app/NetworkConnectionProvider.h"
#include "app/PanelInstallers.h"
#include "app/PauseService.h"
#include "app/PreferenceStoreService.h"
#include "app/SceneLoader.h"
#include "app/SceneManagementService.h"
#include "app/SessionService.h"
#include "app/TimeService.h"
#include "app/UserInfoService.h"
#include "app/WorldConnection.h"
#include "backend/BackendInstaller.h"
#include "backend/LiveOpsInstaller.h"
#include "captains/CaptainData.h"
#include "captains/CaptainInstaller.h"
#include "captains/ChestInterfaces.h"
#include "captains/chests/CardsFeedbackAnimationConfig.h"
#include "captains/chests/ChestsInstaller.h"
#include "city/calls/ClickableEventModel.h"
#include "city/hud/WhatsNewPanel.h"
#include "city/map/GameCameraConfig.h"
#include "debug/DebugInstaller.h"
#include "economy/EconomyInstaller.h"
#include "economy/Types.h"
#include "economy/statistics/StatisticsPanelConfig.h"
#include "emergencies/FireEmergencyInstaller.h"
#include "engine/base/Assets.h"
#include "engine/base/ConfigFile.h"
#include "engine/program/Options.h"
#include "engine/world/Models.h"
#include "events/AppearancesInstaller.h"
#include "events/ConfigTypes.h"
#include "events/Types.h"
#include "events/cities/EventCityInstaller.h"
#include "events/season/SeasonInstaller.h"
#include "foundation/EventBus.h"
#include "foundation/Localization.h"
#include "foundation/Random.h"
#include "items/ItemsInstaller.h"
#include "items/feedback/GameItemsConfig.h"
#include "items/packages/PackagesInstaller.h"
#include "platform/PlatformInstaller.h"
#include "savegame/SavegameInstaller.h"
#include "savegame/cloud/CloudSaveInstaller.h"
#include "savegame/cloud/PellorySavegameService.h"
#include "settings/SavegameLoadingErrorPanel.h"
#include "settings/SettingsPanel.h"
#include "shop/AppearancesInstaller.h"
#include "shop/ConfigTypes.h"
#include "shop/OfferTypes.h"
#include "shop/store/StoreInstaller.h"
#include "staff/figures/StaffIntentionIndicatorController.h"
#include "station/Types.h"
#include "station/vehicles/DrivingSystemConfig.h"
#include "tables/CityDataInstaller.h"
#include "tutorials/Interfaces.h"
#include "tutorials/TutorialArrowConfig.h"
#include "tutorials/TutorialDialog.h"

namespace app {
namespace {

template <class... Config>
void BindConfigs(foundation::Context& context, const std::filesystem::path& folder) {
  (context.BindValue(engine::LoadConfig<Config>(folder)), ...);
}

}  // namespace

void ProjectInstaller::Install(foundation::Context& project) {
  const std::filesystem::path assets = engine::FindAssets();
  const std::filesystem::path config = assets / "config";
  BindConfigs<AppConfig, AudioConfig, CurrentVersion, SessionConfig>(project, config);
  BindConfigs<captains::CaptainsConfig>(project, config);
  BindConfigs<captains::CardsFeedbackAnimationConfig, captains::ChestsConfig>(project, config);
  BindConfigs<city::AreaInfoPanelConfig, city::CityConfig, city::ClickableEventsConfig, city::GameCameraConfig, city::WhatsNewConfig>(
      project, config);
  BindConfigs<economy::AdBoostConfig, economy::BoostsConfig, economy::GameTimeConfig, economy::IdleCashConfig,
              economy::StatisticsPanelConfig>(project, config);
  BindConfigs<events::EntireEventBoostConfig, events::EventCityConfig, events::SeasonPassPremiumBoostConfig>(project, config);
  BindConfigs<items::GameItemsConfig>(project, config);
  BindConfigs<savegame::PelloryConfig>(project, config);
  BindConfigs<settings::FeedbackConfig, settings::SettingsWebLinksConfig>(project, config);
  BindConfigs<shop::EventShopConfig, shop::FullscreenIapPackageOfferConfig, shop::InstantCashAdConfig,
              shop::InterstitialIapPackageOfferConfig, shop::MainShopConfig, shop::NoAdsOfferTriggerConfig, shop::ShopBubbleConfig,
              shop::ShopEventOfferConfig, shop::ShopPackagesConfig>(project, config);
  BindConfigs<staff::StaffConfig, staff::StaffIntentionIndicatorConfig>(project, config);
  BindConfigs<station::ComplexesConfig, station::DrivingSystemConfig, station::IncidentsConfig, station::StatsConfig>(project, config);
  BindConfigs<tutorials::TutorialArrowConfig, tutorials::TutorialDialogConfig, tutorials::TutorialUnlockConfig>(project, config);

  project.Bind<foundation::EventBus>();
  project.Bind<foundation::RandomProvider>(project.Get<engine::Options>().Seed.value_or(std::random_device{}()));
  project.Bind<foundation::LocalizationService>(foundation::TermsFolder{assets / "terms"});
  project.Bind<BuildInfoProvider>();
  project.Bind<BuildOptions>();

  project.BindAtOnce<ApplicationService>();
  project.BindAtOnce<GameStateService>();
  project.Bind<PreferenceStoreService>();
  project.Bind<AudioService>();
  project.Bind<NetworkConnectionProvider>();
  project.Bind<SceneManagementService>();
  project.Bind<SceneLoader>();
  project.Bind<BackButtonService>();
  project.Bind<CloseGameService>();
  project.Bind<SessionService>();
  project.Bind<PauseService>();
  project.Bind<LoadingScreenService>();
  project.Bind<UserInfoService>();
  project.Bind<TimeService>();
  platform::PlatformInstaller::Install(project, config);
  backend::BackendInstaller::Install(project, config);
  backend::LiveOpsInstaller::Install(project);
  analytics::AnalyticsInstaller::Install(project, config);
  events::AppearancesInstaller::Install(project);
  shop::AppearancesInstaller::Install(project);

  project.Bind<engine::World>();
  project.Bind<engine::Models>();
  for (const char* folder : {"models", "scenes"}) project.Get<engine::Models>().Load(assets / folder);
  project.Bind<engine::WorldInput>();
  project.BindAtOnce<WorldConnection>();
  PanelFrameworkInstaller::Install(project, assets);
  project.BindAtOnce<WorldTouches>();
  savegame::SavegameServicesInstaller::Install(project);
  savegame::CloudSaveServicesInstaller::Install(project);
  project.BindAtOnce<settings::SavegameLoadingErrorPanelController>();
  tables::CityDataPoolInstaller::Install(project, assets / "data");
  economy::BoostDataInstaller::Install(project);
  items::GameItemDataInstaller::Install(project);
  items::PackageCatalogueInstaller::Install(project);
  shop::StoreInstaller::Install(project);
  events::EventRewardDataInstaller::Install(project);
  events::SeasonPassDataInstaller::Install(project);
  captains::CaptainDataInstaller::Install(project);
  captains::CaptainPortraitsInstaller::Install(project);
  captains::ChestDataInstaller::Install(project);
  emergencies::FireEmergencyDataInstaller::Install(project);

  debug::DebugInstaller::Install(project, [&project]() -> foundation::Context& { return project.Get<SceneLoader>().Innermost(); });
  project.BindAtOnce<GameStarter>();
}

}  // namespace app
