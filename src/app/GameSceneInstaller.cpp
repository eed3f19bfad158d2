#include "app/GameInitializer.h"
#include "app/Installers.h"
#include "app/PanelInstallers.h"
#include "city/CameraInstaller.h"
#include "economy/GameTimeInstaller.h"

namespace app {

void GameSceneInstaller::Install(foundation::Context& game) {
  city::CameraViewInstaller::Install(game);
  FloatingTextInstaller::Install(game);
  economy::GameTimeInstaller::Install(game);
  game.Bind<GameInitializer>();
}

}  // namespace app
