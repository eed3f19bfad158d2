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

bool CaptainEffectModel::IsApplicableToArea(station::AreaType areaType) const {
  if (area_.value_or(areaType) != areaType) return false;
  switch (type_) {
    case CaptainEffectType::AreaProcessingSpeedBoost:
    case CaptainEffectType::GeneralProcessingSpeedBoost:
      return statsConfig_.GetAreaProcessingSpeedStat(areaType).has_value();
    case CaptainEffectType::AreaResolutionIncomeBoost:
    case CaptainEffectType::GeneralResolutionIncomeBoost:
      return incidents_.IsEmergencyStaff(areaType);
    default:
      return true;
  }
}

bool CaptainEffectModel::TryApply(const station::AreaId& area) {
  if (!IsApplicableToArea(area.AreaType)) return false;

  const auto modify = [&](station::StatType stat, StatModType how) {
    stats_.GetStatsModel(area.FireStationId).GetStat(stat).AddModifier({bonusFactor_, how}, applied_);
  };
  switch (type_) {
    case CaptainEffectType::AreaProcessingSpeedBoost:
    case CaptainEffectType::GeneralProcessingSpeedBoost:
      modify(statsConfig_.GetAreaProcessingSpeedStat(area.AreaType).value(), StatModType::EfficiencyMultiply);
      return true;
    case CaptainEffectType::AreaItemCostReduction:
    case CaptainEffectType::GeneralItemCostReduction: {
      station::IBonusNode* node = prices_.GetAreaCostReductionNode(area);
      if (node) node->AddModifier({bonusFactor_, StatModType::PercentAdd}, applied_);
      return node != nullptr;
    }
    case CaptainEffectType::AreaResolutionIncomeBoost:
    case CaptainEffectType::GeneralResolutionIncomeBoost:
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
