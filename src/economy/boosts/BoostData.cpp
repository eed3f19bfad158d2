#include "economy/boosts/BoostData.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "tables/Interfaces.h"

namespace economy {
namespace {

template <class Row>
std::map<int, Row> Load(const tables::IImportEntityProvider& tables, int Row::*id) {
  const auto sheet = tables.GetEntity<Row>("");
  if (!sheet) throw std::runtime_error(fmt::format("The table {} is missing", Row::Sheet));
  std::map<int, Row> rows;
  for (const Row& row : sheet->Rows) {
    if (!rows.try_emplace(row.*id, row).second) throw std::runtime_error(fmt::format("{}: {} occurs twice", Row::Sheet, row.*id));
  }
  return rows;
}

}  // namespace

const std::string& BoostsConfig::GetBoostSprite(double factor) const {
  const auto found = std::ranges::find(Boosts, factor, &BoostSettings::Factor);
  if (found == Boosts.end()) throw std::out_of_range(fmt::format("{}: no icon for a boost of {}", File, factor));
  return found->Sprite;
}

BoostData::BoostData(tables::IImportEntityProvider& tables)
    : timed_(Load(tables, &BoostsRow::BoostType)),
      permanent_(Load(tables, &PermanentIncomeBoostsRow::IncomeBoostType)),
      extensions_(Load(tables, &IdleTimeExtensionsRow::IdleTimeExtensionType)) {}

}  // namespace economy
