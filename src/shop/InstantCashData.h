#pragma once

#include <map>

#include "shop/Sheets.h"
#include "tables/Interfaces.h"

namespace shop {

// How many seconds' income each sum of instant cash is worth. Throws std::out_of_range for one that the table lacks.
class InstantCashData {
 public:
  explicit InstantCashData(tables::IImportEntityProvider& tables)
      : rows_(tables.GetRowsBy<InstantCashRow>(&InstantCashRow::InstantCashSubType)) {}
  double GetSecondsForInstantCashId(int instantCashId) const { return rows_.at(instantCashId).TimeInSeconds; }

 private:
  const std::map<int, InstantCashRow> rows_;
};

}  // namespace shop
