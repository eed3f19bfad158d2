#include "emergencies/FireEmergencyData.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "tables/Interfaces.h"

namespace emergencies {

FireEmergencyData::FireEmergencyData(tables::IImportEntityProvider& tables) {
  const auto sheet = tables.GetEntity<FireEmergencySummaryRow>("");
  if (!sheet) throw std::runtime_error(fmt::format("The table {} is missing", FireEmergencySummaryRow::Sheet));
  for (const FireEmergencySummaryRow& row : sheet->Rows) {
    if (!rows_.try_emplace({row.MedalCount, row.Level}, row).second)
      throw std::runtime_error(fmt::format("{}: level {} occurs twice for {} medals", row.Sheet, row.Level, row.MedalCount));
    if (std::ranges::find(difficultyLevels_, row.MedalCount) == difficultyLevels_.end()) difficultyLevels_.push_back(row.MedalCount);
    if (row.MedalCount == 0) levels_.push_back(row.Level);
  }
  if (levels_.empty()) throw std::runtime_error(fmt::format("{}: nobody could begin without medals", FireEmergencySummaryRow::Sheet));
  highestDifficultyLevel_ = std::ranges::max(difficultyLevels_);
  highestLevel_ = std::ranges::max(levels_);
}

}  // namespace emergencies
