#include "economy/boosts/BoostData.h"

#include <fmt/format.h>

#include <stdexcept>

#include "station/Interfaces.h"

namespace economy {
namespace {

template <class Row>
std::map<int, Row> Load(const station::IImportEntityProvider& tables, int Row::*id) {
  const auto sheet = tables.GetEntity<Row>("");
  if (!sheet) throw std::runtime_error(fmt::format("The table {} is missing", Row::Sheet));
  std::map<int, Row> rows;
  for (const Row& row : sheet->Rows) {
    if (!rows.try_emplace(row.*id, row).second) throw std::runtime_error(fmt::format("{}: {} occurs twice", Row::Sheet, row.*id));
  }
  return rows;
}

}  // namespace

BoostData::BoostData(station::IImportEntityProvider& tables)
    : timed_(Load(tables, &BoostsRow::BoostType)),
      permanent_(Load(tables, &PermanentIncomeBoostsRow::IncomeBoostType)),
      extensions_(Load(tables, &IdleTimeExtensionsRow::IdleTimeExtensionType)) {}

}  // namespace economy
