#include "app/ApplicationTimePersistence.h"
#include "app/Installers.h"
#include "app/SessionService.h"
#include "city/ProgressPersistence.h"
#include "savegame/SavegameInstaller.h"
#include "savegame/Types.h"
#include "station/CityDataInstaller.h"

namespace app {

void SavegameSceneInstaller::Install(foundation::Context& savegame) {
  savegame::SavegameInstaller::Install(savegame);
  if (!savegame.TryGet<savegame::Savegame>()) return;  // the player reads why

  savegame.Bind<ApplicationTimePersistence>();
  savegame.Bind<city::ProgressPersistence>();
  station::CityDataProviderInstaller::Install(savegame);
  savegame.Bind<SessionTrackingModel>();
}

}  // namespace app
