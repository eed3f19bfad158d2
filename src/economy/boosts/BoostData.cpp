#include "economy/boosts/BoostData.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "tables/Interfaces.h"

namespace economy {

const std::string& BoostsConfig::GetBoostSprite(double factor) const {
  const auto found = std::ranges::find(Boosts, factor, &BoostSettings::Factor);
  if (found == Boosts.end()) throw std::out_of_range(fmt::format("{}: no icon for a boost of {}", File, factor));
  return found->Sprite;
}

BoostData::BoostData(tables::IImportEntityProvider& tables)
    : timed_(tables.GetRowsBy<BoostsRow>(&BoostsRow::BoostType)),
      permanent_(tables.GetRowsBy<PermanentIncomeBoostsRow>(&PermanentIncomeBoostsRow::IncomeBoostType)),
      extensions_(tables.GetRowsBy<IdleTimeExtensionsRow>(&IdleTimeExtensionsRow::IdleTimeExtensionType)) {}

}  // namespace economy
