// Collects all faults of the tables, so that the designer sees them at once.
//
//   SheetFaults faults;
//   faults.ForEach(boosts, [](const BoostsRow& row, auto&& require) {
//     require(row.Duration > 0, "Duration", "must be above 0");
//   });
//   faults.Throw();
#pragma once

#include <fmt/format.h>

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/Sheet.h"

namespace tables {

class SheetFaults {
 public:
  const std::vector<std::string>& All() const { return faults_; }
  // Throws one std::runtime_error that lists all faults, if there are any.
  void Throw() const {
    if (!faults_.empty()) throw std::runtime_error(fmt::format("{}", fmt::join(faults_, "\n")));
  }

  template <typename Row, typename Visit>
  void ForEach(const foundation::Sheet<Row>& sheet, Visit&& visit) {
    for (std::size_t i = 0; i < sheet.Rows.size(); ++i) {
      visit(sheet.Rows[i], [&](bool holds, std::string_view column, std::string_view rule) {
        if (!holds) faults_.push_back(sheet.Fault(i, column, rule));
      });
    }
  }

  // For a fault that belongs to no single row.
  template <typename Row>
  void Require(bool holds, const foundation::Sheet<Row>& sheet, std::string_view rule) {
    if (!holds) faults_.push_back(sheet.File + ": " + std::string(rule));
  }

 private:
  std::vector<std::string> faults_;
};

}  // namespace tables
