// The points that a season asks for, and its rewards.
#pragma once

#include <map>
#include <tuple>

#include "events/Interfaces.h"
#include "events/Sheets.h"
#include "foundation/ContextParts.h"
#include "tables/Forward.h"

namespace events {

class SeasonPassData final : public foundation::Implements<ISeasonPassData> {
 public:
  explicit SeasonPassData(const tables::IImportEntityProvider& tables);

  std::vector<int> GetObjectivesIds(SeasonPassRewardVariant variant) const override;
  int GetSeasonPointsForLevel(int seasonLevel) const override { return levels_.at(seasonLevel).SeasonPointsTotal; }
  int MaxLevel() const override { return levels_.rbegin()->first; }
  int GetSeasonPointsForMilestone(int milestoneId) const override { return milestones_.at(milestoneId).SeasonPoints; }
  int GetSeasonPointsForFireEmergency(int battleLevel) const override { return fires_.at(battleLevel).SeasonPoints; }

  const SeasonLevelRewardsRow& GetRewardForSeasonLevel(SeasonPassRewardVariant variant, bool isPremium, int seasonLevel) const {
    return rewards_.at({static_cast<int>(variant), isPremium, seasonLevel});
  }

 private:
  std::map<int, SeasonPointToLevelRow> levels_;
  std::map<int, EventCitySeasonPointsRow> milestones_;
  std::map<int, FireEmergencySeasonPointsRow> fires_;
  std::map<std::tuple<int, int, int>, SeasonLevelRewardsRow> rewards_;  // by variant, IsPremium and level
};

}  // namespace events
