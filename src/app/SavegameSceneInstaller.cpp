#include <algorithm>

#include "app/ApplicationTimePersistence.h"
#include "app/Installers.h"
#include "app/SessionService.h"
#include "city/ProgressPersistence.h"
#include "items/ItemsInstaller.h"
#include "savegame/SavegameInstaller.h"
#include "savegame/Types.h"
#include "station/CityDataInstaller.h"

namespace app {

void SavegameSceneInstaller::Install(foundation::Context& savegame) {
  savegame::SavegameInstaller::Install(savegame);
  if (!savegame.TryGet<savegame::Savegame>()) return;  // the player reads why

  // Fast-forwarded games go on where the last one ended, even if that is ahead of the real time.
  if (auto* clock = savegame.TryGet<foundation::ManualClock>())
    clock->SetUtcNow(std::max(clock->UtcNow(), savegame.Get<ApplicationTimeSavegame>().LastSavedTimeStamp.Time()));

  savegame.Bind<ApplicationTimePersistence>();
  savegame.Bind<city::ProgressPersistence>();
  station::CityDataProviderInstaller::Install(savegame);
  items::GameItemCollectionInstaller::Install(savegame);
  savegame.Bind<SessionTrackingModel>();
}

}  // namespace app
