#include "captains/CaptainEffectModel.h"

#include "city/Interfaces.h"
#include "foundation/Stat.h"
#include "station/ItemInterfaces.h"

namespace captains {

using foundation::StatModType;

CaptainEffectModel::CaptainEffectModel(ICaptainModel& captain, ICaptainData& data, city::IActiveCityIdProvider& city,
                                       station::IFireStationStatsModelPool& stats, station::IBonusNodeProvider& prices,
                                       const station::StatsConfig& statsConfig, const station::IncidentsConfig& incidents,
                                       foundation::IDisposer& disposer)
    : stats_(stats),
      prices_(prices),
      statsConfig_(statsConfig),
      incidents_(incidents),
      type_(data.GetEffectType(captain.Id())),
      area_(data.GetEffectArea(captain.Id())),
      bonusFactor_(captain.Level().Select(
                       [this, &data, rarity = captain.Rarity()](int level) { return data.GetEffectFactor(type_, level, rarity); }),
                   disposer) {
  captain.Assignment().WhileEach(disposer, [this, &city](const std::optional<CaptainAssignment>& assignment, auto& assigned) {
    isActive_.Set(assignment && assignment->CityId == city.ActiveCityId() && TryApply(assignment->AreaId, assigned));
  });
}

std::vector<CaptainEffectChange> CaptainEffectModel::ChangesIn(station::AreaType room) const {
  if (area_.value_or(room) != room) return {};
  switch (type_) {
    case CaptainEffectType::AreaProcessingSpeedBoost:
    case CaptainEffectType::GeneralProcessingSpeedBoost:
      if (const auto duration = statsConfig_.GetAreaProcessingSpeedStat(room)) return {{duration, StatModType::EfficiencyMultiply}};
      return {};
    case CaptainEffectType::AreaItemCostReduction:
    case CaptainEffectType::GeneralItemCostReduction:
      return {{std::nullopt, StatModType::PercentAdd}};
    case CaptainEffectType::AreaResolutionIncomeBoost:
    case CaptainEffectType::GeneralResolutionIncomeBoost:
      if (!incidents_.IsEmergencyStaff(room)) return {};
      return {{incidents_.Get(incidents_.AreaToIncidentType(room)).ResolutionIncomeStat, StatModType::PercentMultiply}};
    case CaptainEffectType::GeneralResolutionAndItemPassiveIncomeBoost: {
      std::vector<CaptainEffectChange> incomes = {{station::StatType::ItemsPassiveIncome, StatModType::PercentMultiply}};
      for (const station::IncidentMapping& incident : incidents_.Incidents)
        incomes.push_back({incident.ResolutionIncomeStat, StatModType::PercentMultiply});
      return incomes;
    }
  }
  throw std::out_of_range("EffectType");
}

bool CaptainEffectModel::TryApply(const station::AreaId& area, foundation::IDisposer& assigned) {
  bool helps = false;
  for (const auto& [stat, how] : ChangesIn(area.AreaType)) {
    if (stat)
      stats_.GetStatsModel(area.FireStationId).GetStat(*stat).AddModifier({bonusFactor_, how}, assigned);
    else if (station::IBonusNode* const prices = prices_.GetAreaCostReductionNode(area))
      prices->AddModifier({bonusFactor_, how}, assigned);
    else
      continue;
    helps = true;
  }
  return helps;
}

}  // namespace captains
