#include "app/GameInitializer.h"
#include "app/Installers.h"
#include "app/PanelInstallers.h"
#include "city/CameraInstaller.h"
#include "city/ProgressPersistence.h"

namespace app {

void GameSceneInstaller::Install(foundation::Context& game) {
  city::CameraViewInstaller::Install(game);
  FloatingTextInstaller::Install(game);
  game.Bind<city::ProgressModel>();
  game.Bind<GameInitializer>();
}

}  // namespace app
