#include "captains/CaptainInstaller.h"

#include "captains/CaptainAssignmentPoolPersistence.h"
#include "captains/CaptainModelPool.h"
#include "city/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Logger.h"
#include "items/Interfaces.h"
#include "station/ItemInterfaces.h"
#include "tables/Interfaces.h"

namespace captains {

void CaptainDataInstaller::Install(foundation::Context& project) { project.Bind<CaptainData>(); }
void CaptainAssignmentInstaller::Install(foundation::Context& savegame) { savegame.Bind<CaptainAssignmentPoolPersistence>(); }

void CaptainInstaller::Install(foundation::Context& level) {
  level.BindFactory<CaptainEffectModel, CaptainEffectFactory>();
  level.BindFactory<CaptainModel, CaptainFactory>();
  level.Bind<CaptainModelPool>();
}

}  // namespace captains
