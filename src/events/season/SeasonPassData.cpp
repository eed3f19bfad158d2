#include "events/season/SeasonPassData.h"

#include "tables/Interfaces.h"

namespace events {

// Tests check the tables: levels are numbered from 0, and each has a free reward and one of the Gold Pass.
SeasonPassData::SeasonPassData(const tables::IImportEntityProvider& tables)
    : levels_(tables.GetRowsBy<SeasonPointToLevelRow>(&SeasonPointToLevelRow::SeasonPassLevel)),
      milestones_(tables.GetRowsBy<EventCitySeasonPointsRow>(&EventCitySeasonPointsRow::EventMilestone)),
      fires_(tables.GetRowsBy<FireEmergencySeasonPointsRow>(&FireEmergencySeasonPointsRow::EmergencyLevel)),
      rewards_(tables.GetRowsBy<SeasonLevelRewardsRow>(
          [](const SeasonLevelRewardsRow& row) { return std::tuple(row.RewardRotationID, row.RoadType, row.SeasonLevel); })) {
  if (levels_.empty()) throw std::runtime_error("The season has no levels");
}

std::vector<int> SeasonPassData::GetObjectivesIds(SeasonPassRewardVariant) const {
  std::vector<int> levels;
  for (const auto& [level, row] : levels_) levels.push_back(level);
  return levels;
}

}  // namespace events
