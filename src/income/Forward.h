// The types of this folder that other headers only refer to.
#pragma once

namespace income {

struct AdBoostConfig;
class BoostOverviewPanelView;
class IBoostOverviewSection;
class IHourlyIncomeModel;
class IIdleCashModel;
class IIdleCashOfflineSecondsModel;
class StatisticsPanelView;

}  // namespace income
