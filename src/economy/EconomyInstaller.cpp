#include "economy/EconomyInstaller.h"

#include "app/Interfaces.h"
#include "captains/Interfaces.h"
#include "city/Interfaces.h"
#include "economy/boosts/BoostData.h"
#include "economy/boosts/TotalBoostModel.h"
#include "economy/income/CashFlowProvider.h"
#include "economy/income/HourlyIncomeModel.h"
#include "economy/offline/IdleCashModel.h"
#include "economy/offline/IdleCashOfflineSecondsModel.h"
#include "foundation/Context.h"
#include "foundation/Dispatcher.h"
#include "savegame/Interfaces.h"
#include "station/Interfaces.h"
#include "station/ItemInterfaces.h"
#include "station/StationInterfaces.h"
#include "tutorials/Interfaces.h"

namespace economy {

void BoostDataInstaller::Install(foundation::Context& project) { project.Bind<BoostData>(); }

void EconomyInstaller::Install(foundation::Context& level) {
  level.Bind<TotalBoostModel>();
  level.Bind<CityCashFlowProvider>();
  level.BindFactory<FireStationCashFlowProvider, FireStationCashFlowProviderFactory>();
  level.BindAtOnce<HourlyIncomeModel>();
  level.Bind<IdleCashOfflineSecondsModel>();
  level.BindAtOnce<IdleCashModel>();
}

}  // namespace economy
