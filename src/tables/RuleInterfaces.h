// Checks of the cities' tables. The game can't run with a table that breaks a rule, so the checks throw.
#pragma once

#include <stdexcept>

#include "tables/Interfaces.h"

namespace tables {

// A city without the sheet gets an empty one.
template <typename Row>
foundation::Sheet<Row> LoadSheet(std::string_view prefix, const IImportEntityProvider& sheets) {
  return sheets.GetEntity<Row>(prefix).value_or(foundation::Sheet<Row>{std::string(Row::Sheet), {}, {}});
}

template <typename Row>
void Require(bool holds, const foundation::Sheet<Row>& sheet, std::size_t index, std::string_view column, std::string_view rule) {
  if (!holds) throw std::runtime_error(sheet.Fault(index, column, rule));
}

template <typename Row>
void RequireUnique(bool isNew, const foundation::Sheet<Row>& sheet, std::size_t index, std::string_view column) {
  Require(isNew, sheet, index, column, "an earlier row is for the same");
}

// A price below 0 would pay the player for buying.
template <typename Row>
void RequireCost(double cost, const foundation::Sheet<Row>& sheet, std::size_t index, std::string_view column = "Cost") {
  Require(cost >= 0, sheet, index, column, "must not be below 0");
}

}  // namespace tables
