#include "app/Installers.h"
#include "app/LoadingScreen.h"
#include "foundation/Context.h"

namespace app {

void LoadingScreenInstaller::Install(foundation::Context& loadingScreen) { loadingScreen.BindAtOnce<LoadingScreenController>(); }

}  // namespace app
