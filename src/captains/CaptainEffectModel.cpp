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
                   disposer),
      applied_(disposer) {
  captain.Assignment().Subscribe(disposer, [this, &city](const std::optional<CaptainAssignment>& assignment) {
    applied_.Reset();
    isActive_.Set(assignment && assignment->CityId == city.ActiveCityId() && TryApply(assignment->AreaId));
  });
}

bool CaptainEffectModel::TryApply(const station::AreaId& area) {
  if (area_.value_or(area.AreaType) != area.AreaType) return false;

  const auto modify = [&](station::StatType stat, StatModType how) {
    stats_.GetStatsModel(area.FireStationId).GetStat(stat).AddModifier({bonusFactor_, how}, applied_);
  };
  switch (type_) {
    case CaptainEffectType::AreaProcessingSpeedBoost:
    case CaptainEffectType::GeneralProcessingSpeedBoost: {
      const auto stat = statsConfig_.GetAreaProcessingSpeedStat(area.AreaType);
      if (stat) modify(*stat, StatModType::EfficiencyMultiply);
      return stat.has_value();
    }
    case CaptainEffectType::AreaItemCostReduction:
    case CaptainEffectType::GeneralItemCostReduction: {
      station::IBonusNode* node = prices_.GetAreaCostReductionNode(area);
      if (node) node->AddModifier({bonusFactor_, StatModType::PercentAdd}, applied_);
      return node != nullptr;
    }
    case CaptainEffectType::AreaResolutionIncomeBoost:
    case CaptainEffectType::GeneralResolutionIncomeBoost:
      if (!incidents_.IsEmergencyStaff(area.AreaType)) return false;
      modify(incidents_.Get(incidents_.AreaToIncidentType(area.AreaType)).ResolutionIncomeStat, StatModType::PercentMultiply);
      return true;
    case CaptainEffectType::GeneralResolutionAndItemPassiveIncomeBoost:
      for (const station::IncidentMapping& incident : incidents_.Incidents)
        modify(incident.ResolutionIncomeStat, StatModType::PercentMultiply);
      modify(station::StatType::ItemsPassiveIncome, StatModType::PercentMultiply);
      return true;
  }
  throw std::out_of_range("EffectType");
}

}  // namespace captains
