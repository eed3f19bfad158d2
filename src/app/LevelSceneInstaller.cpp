#include "app/BackButtonModel.h"
#include "app/CloseGamePanel.h"
#include "app/GameStartPopupService.h"
#include "app/Installers.h"
#include "app/LevelInitializer.h"
#include "city/CityInstaller.h"
#include "city/Interfaces.h"
#include "city/map/CameraInstaller.h"
#include "city/rooms/AreaInfoPanelInstaller.h"
#include "savegame/SavegameInstaller.h"
#include "settings/SettingsInstaller.h"
#include "tables/CityDataInstaller.h"
#include "tables/Interfaces.h"

namespace app {

void LevelSceneInstaller::Install(foundation::Context& level) {
  level.Bind<BackButtonModel>();
  settings::SettingsInstaller::Install(level);
  savegame::MetaInstaller::Install(level);
  tables::CityDataInstaller::Install(level, level.Get<city::IActiveCityIdProvider>().ActiveCityId());
  city::CityInstaller::Install(level);
  city::CameraInstaller::Install(level);
  city::AreaInfoPanelInstaller::Install(level);

  level.Bind<LevelInitializer>();
  level.BindAtOnce<CloseGamePanelController>();
  level.BindAtOnce<GameStartPopupService>();
}

}  // namespace app
