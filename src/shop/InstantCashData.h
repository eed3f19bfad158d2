#pragma once

#include <map>

#include "shop/Sheets.h"
#include "tables/Interfaces.h"

namespace shop {

// The seconds of income that each instant cash is worth. Throws std::out_of_range for an unknown id.
class InstantCashData {
 public:
  explicit InstantCashData(tables::IImportEntityProvider& tables)
      : rows_(tables.GetRowsBy<InstantCashRow>(&InstantCashRow::InstantCashSubType)) {}
  double GetSecondsForInstantCashId(int instantCashId) const { return rows_.at(instantCashId).TimeInSeconds; }

 private:
  const std::map<int, InstantCashRow> rows_;
};

}  // namespace shop
