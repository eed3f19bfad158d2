#pragma once

#include <map>

#include "economy/Interfaces.h"
#include "economy/Sheets.h"
#include "foundation/ContextParts.h"

namespace station {
class IImportEntityProvider;
}

namespace economy {

class BoostData final : public foundation::Implements<ITimedBoostData, IPermanentIncomeBoostData, IIdleItemExtensionData> {
 public:
  explicit BoostData(station::IImportEntityProvider& tables);

  double GetFactor(int boostId) const override { return timed_.at(boostId).Factor; }
  std::int64_t GetDuration(int boostId) const override { return timed_.at(boostId).Duration; }
  double GetFactor(PermanentIncomeBoostType type) const override { return permanent_.at(static_cast<int>(type)).Factor; }
  double GetExtensionTimeInSeconds(IdleTimeExtensionType type) const override { return extensions_.at(static_cast<int>(type)).Seconds; }

 private:
  std::map<int, BoostsRow> timed_;
  std::map<int, PermanentIncomeBoostsRow> permanent_;
  std::map<int, IdleTimeExtensionsRow> extensions_;
};

}  // namespace economy
