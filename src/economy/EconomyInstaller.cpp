#include "economy/EconomyInstaller.h"

#include "app/Interfaces.h"
#include "captains/Interfaces.h"
#include "city/Interfaces.h"
#include "economy/NotEnoughCashBanner.h"
#include "economy/boosts/BoostData.h"
#include "economy/boosts/BoostOverviewPanel.h"
#include "economy/boosts/BoostOverviewSection.h"
#include "economy/boosts/TotalBoostModel.h"
#include "economy/income/CashFlowProvider.h"
#include "economy/income/HourlyIncomeModel.h"
#include "economy/offline/AbsenceOptions.h"
#include "economy/offline/IdleCashGainedPanel.h"
#include "economy/offline/IdleCashModel.h"
#include "economy/offline/IdleCashOfflineSecondsModel.h"
#include "economy/offline/IdleCashPanel.h"
#include "economy/statistics/DebugStatsPanel.h"
#include "economy/statistics/StatisticsPanel.h"
#include "events/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Dispatcher.h"
#include "panels/Interfaces.h"
#include "platform/Interfaces.h"
#include "savegame/Interfaces.h"
#include "shop/Interfaces.h"
#include "staff/Interfaces.h"
#include "station/Interfaces.h"
#include "station/ItemInterfaces.h"
#include "station/SceneInterfaces.h"
#include "tables/Interfaces.h"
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
  level.Bind<AbsenceOptions>();
}

void EconomyPanelsInstaller::Install(foundation::Context& level) {
  level.BindAtOnce<IdleCashPanelController>();
  level.Bind<IdleCashGainedPanelController>();
  level.BindAtOnce<BoostOverviewPanelController>();
  level.Bind<BoostOverviewSection>();
  level.Bind<NotEnoughCashBanner>();
  level.BindFactory<StatisticsRows, StatisticsRowsFactory>();
  level.BindAtOnce<StatisticsPanelController>();
}

void EconomyDebugInstaller::Install(foundation::Context& level) { level.BindAtOnce<DebugStatsPanelController>(); }

}  // namespace economy
