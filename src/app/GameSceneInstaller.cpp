#include "app/GameInitializer.h"
#include "app/Installers.h"
#include "app/PanelInstallers.h"

namespace app {

void GameSceneInstaller::Install(foundation::Context& game) {
  FloatingTextInstaller::Install(game);
  game.Bind<GameInitializer>();
}

}  // namespace app
