#include "app/GameInitializer.h"
#include "app/Installers.h"
#include "app/PanelInstallers.h"
#include "city/ProgressPersistence.h"
#include "city/map/CameraInstaller.h"
#include "debug/DebugInstaller.h"
#include "economy/GameTimeInstaller.h"

namespace app {

void GameSceneInstaller::Install(foundation::Context& game) {
  city::CameraViewInstaller::Install(game);
  FloatingTextInstaller::Install(game);
  game.Bind<city::ProgressModel>();
  economy::GameTimeInstaller::Install(game);
  game.Bind<GameInitializer>();
  debug::GameDebugInstaller::Install(game);
}

}  // namespace app
