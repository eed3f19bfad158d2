#include "station/StatsInstaller.h"

#include "city/Interfaces.h"
#include "economy/Interfaces.h"
#include "foundation/Logger.h"
#include "station/BonusTree.h"
#include "station/FireStationStats.h"
#include "station/Interfaces.h"
#include "station/ItemUpgradeModel.h"
#include "station/StatBooster.h"
#include "station/StationInterfaces.h"
#include "station/UpgradeableItemPool.h"

namespace station {

void StatsInstaller::Install(foundation::Context& level) {
  // What is made first ends first: nobody sees the stats shrink while the items of an ending level go.
  level.BindAtOnce<FireStationStatsModelPool>();
  level.Bind<StatBoosterCalculator>();
  level.Bind<BonusTree>();
  level.BindFactory<ItemUpgradeModel, ItemUpgradeModelFactory>();
  level.BindFactory<UpgradeableItem, UpgradeableItemFactory>();
  level.BindFactory<UpgradeableItemPool, UpgradeableItemPoolFactory>();
}

}  // namespace station
