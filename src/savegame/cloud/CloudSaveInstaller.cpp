#include "savegame/cloud/CloudSaveInstaller.h"

#include "engine/program/Options.h"
#include "savegame/cloud/CloudSaveOptions.h"
#include "savegame/cloud/CloudSavePanel.h"

namespace savegame {

void CloudSaveServicesInstaller::Install(foundation::Context& project) {
  if (!project.Get<engine::Options>().Services) return;
  project.Bind<CloudSaveStateStorage>();
  project.Bind<VersionDesyncTracker>();
  project.BindAtOnce<PellorySavegameService>();  // hears of the first savegame
  project.Bind<CloudSaveSaver>();
}

void CloudSaveInstaller::Install(foundation::Context& level) {
  if (!level.Get<engine::Options>().Services) return;
  level.Bind<CloudSaveStatusModel>();
  level.Bind<ActivityIndicatorService>();
  level.Bind<CloudSavePanelMediatorModel>();
  level.BindAtOnce<CloudSaveMasterPanelController>();
  level.Bind<CloudSaveOptions>();
}

}  // namespace savegame
