#include "analytics/AnalyticsInstaller.h"
#include "app/BackButtonModel.h"
#include "app/CalmMomentProvider.h"
#include "app/CloseGamePanel.h"
#include "app/GameStartPopupService.h"
#include "app/Installers.h"
#include "app/LevelInitializer.h"
#include "captains/CaptainInstaller.h"
#include "captains/chests/ChestsInstaller.h"
#include "city/CityInstaller.h"
#include "city/CityModelInstaller.h"
#include "city/Interfaces.h"
#include "city/hud/HudInstaller.h"
#include "city/looks/LooksInstaller.h"
#include "city/map/CameraInstaller.h"
#include "city/rooms/AreaInfoPanelInstaller.h"
#include "economy/EconomyInstaller.h"
#include "emergencies/FireEmergencyInstaller.h"
#include "emergencies/panels/FireEmergencyPanelsInstaller.h"
#include "events/EventPanelsInstaller.h"
#include "events/cities/EventCityInstaller.h"
#include "events/season/SeasonInstaller.h"
#include "items/ItemsInstaller.h"
#include "items/packages/PackagesInstaller.h"
#include "platform/PlatformInstaller.h"
#include "savegame/SavegameInstaller.h"
#include "savegame/cloud/CloudSaveInstaller.h"
#include "settings/SettingsInstaller.h"
#include "shop/ShopInstaller.h"
#include "shop/store/StoreInstaller.h"
#include "staff/StaffInstaller.h"
#include "station/areas/FireStationInstaller.h"
#include "station/calls/CallsInstaller.h"
#include "station/items/StatsInstaller.h"
#include "station/scene/SceneInstaller.h"
#include "station/vehicles/VehiclesInstaller.h"
#include "station/water/WaterStationInstaller.h"
#include "tables/CityDataInstaller.h"
#include "tables/Interfaces.h"
#include "tutorials/TutorialInstaller.h"

namespace app {

void LevelSceneInstaller::Install(foundation::Context& level) {
  level.Bind<BackButtonModel>();
  settings::SettingsInstaller::Install(level);
  savegame::MetaInstaller::Install(level);
  savegame::CloudSaveInstaller::Install(level);

  // What the city is made of.
  const city::CityId activeCity = level.Get<city::IActiveCityIdProvider>().ActiveCityId();
  tables::CityDataInstaller::Install(level, activeCity);
  station::StatsInstaller::Install(level);
  staff::StaffInstaller::Install(level);
  station::CallsInstaller::Install(level);
  station::VehiclesInstaller::Install(level);
  economy::EconomyInstaller::Install(level);
  items::ItemsInstaller::Install(level);
  shop::ShopInstaller::Install(level);
  shop::LevelStoreInstaller::Install(level);
  items::PackagesInstaller::Install(level);
  captains::CaptainInstaller::Install(level);
  captains::ChestsInstaller::Install(level);
  station::FireStationInstaller::Install(level);
  city::CityModelInstaller::Install(level, activeCity);
  emergencies::FireEmergencyInstaller::Install(level);

  // How it looks.
  city::CityInstaller::Install(level);
  city::CameraInstaller::Install(level);
  city::LooksInstaller::Install(level);
  city::AreaInfoPanelInstaller::Install(level);
  station::SceneInstaller::Install(level);
  station::DrivingInstaller::Install(level);
  station::WaterStationInstaller::Install(level);
  staff::StaffFiguresInstaller::Install(level);
  captains::CaptainViewsInstaller::Install(level);
  city::HudInstaller::Install(level);
  tutorials::TutorialInstaller::Install(level);
  settings::RateUsInstaller::Install(level);
  platform::PrivacyInstaller::Install(level);

  // What the player reads about it.
  economy::EconomyPanelsInstaller::Install(level);
  captains::ChestPanelsInstaller::Install(level);
  items::RewardFeedbackInstaller::Install(level);
  emergencies::FireEmergencyPanelsInstaller::Install(level);
  shop::ShopPanelsInstaller::Install(level);
  events::EventCityInstaller::Install(level);
  events::EventPanelsInstaller::Install(level);
  events::SeasonPassInstaller::Install(level);

  if (level.Get<IBuildInfoProvider>().IsDebugBuild()) {
    savegame::SavegameDebugInstaller::Install(level);
    economy::EconomyDebugInstaller::Install(level);
  }

  analytics::ProgressInstaller::Install(level);
  level.Bind<CalmMomentProvider>();
  level.Bind<LevelInitializer>();
  level.BindAtOnce<CloseGamePanelController>();
  level.BindAtOnce<GameStartPopupService>();
}

}  // namespace app
