#pragma once

#include <map>

#include "emergencies/Interfaces.h"
#include "emergencies/Sheets.h"
#include "foundation/ContextParts.h"
#include "tables/Forward.h"

namespace emergencies {

class FireEmergencyData final : public foundation::Implements<IFireEmergencyData> {
 public:
  explicit FireEmergencyData(tables::IImportEntityProvider& tables);

  const std::vector<int>& Levels() const override { return levels_; }
  const std::vector<int>& DifficultyLevels() const override { return difficultyLevels_; }
  int HighestDifficultyLevel() const override { return difficultyLevels_.back(); }
  int HighestLevel() const override { return levels_.back(); }
  int GetMaxCaptains(int difficultyLevel, int level) const override { return Row(difficultyLevel, level).MaximumCaptains; }
  double GetFireHp(int difficultyLevel, int level) const override { return Row(difficultyLevel, level).FireHP; }
  double GetMaximumDurationInSeconds(int difficultyLevel, int level) const override {
    return Row(difficultyLevel, level).MaximumDurationInSeconds;
  }
  int GetRewardChestId(int difficultyLevel, int level) const override { return Row(difficultyLevel, level).RewardChestID; }
  double GetTurnDurationInSeconds() const override { return 1; }

 private:
  const FireEmergencySummaryRow& Row(int difficultyLevel, int level) const { return rows_.at({difficultyLevel, level}); }

  const std::map<std::pair<int, int>, FireEmergencySummaryRow> rows_;  // by difficulty and level
  std::vector<int> levels_, difficultyLevels_;                         // ascending
};

}  // namespace emergencies
