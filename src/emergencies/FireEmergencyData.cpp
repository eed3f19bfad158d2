#include "emergencies/FireEmergencyData.h"

#include <stdexcept>

#include "tables/Interfaces.h"

namespace emergencies {

FireEmergencyData::FireEmergencyData(tables::IImportEntityProvider& tables)
    : rows_(tables.GetRowsBy<FireEmergencySummaryRow>(
          [](const FireEmergencySummaryRow& row) { return std::pair(row.MedalCount, row.Level); })) {
  for (const auto& [medalsAndLevel, row] : rows_) {
    if (difficultyLevels_.empty() || difficultyLevels_.back() != row.MedalCount) difficultyLevels_.push_back(row.MedalCount);
    if (row.MedalCount == 0) levels_.push_back(row.Level);
  }
  if (levels_.empty()) throw std::runtime_error("FireEmergencySummary has no rows for 0 medals");
}

}  // namespace emergencies
