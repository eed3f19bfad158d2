#include "app/BackButtonModel.h"
#include "app/CloseGamePanel.h"
#include "app/GameStartPopupService.h"
#include "app/Installers.h"
#include "app/LevelInitializer.h"
#include "app/PanelInstallers.h"
#include "city/CameraInstaller.h"
#include "city/CityInstaller.h"
#include "city/Interfaces.h"
#include "savegame/SavegameInstaller.h"
#include "station/CityDataInstaller.h"
#include "station/Interfaces.h"

namespace app {

void LevelSceneInstaller::Install(foundation::Context& level) {
  level.Bind<BackButtonModel>();
  SettingsInstaller::Install(level);
  savegame::MetaInstaller::Install(level);
  station::CityDataInstaller::Install(level, level.Get<city::IActiveCityIdProvider>().ActiveCityId());
  city::CityInstaller::Install(level);
  city::CameraInstaller::Install(level);

  level.Bind<LevelInitializer>();
  level.BindAtOnce<CloseGamePanelController>();
  level.BindAtOnce<GameStartPopupService>();
}

}  // namespace app
