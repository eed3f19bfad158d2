// The tables of income boosts and offline time. assets/data/global/README.md explains how they are connected.
#pragma once

#include <cstdint>
#include <string_view>

#include "foundation/Fields.h"

namespace income {

struct BoostsRow {
  static constexpr std::string_view Sheet = "Boosts";
  int BoostType;
  double Factor;
  std::int64_t Duration;  // seconds
  FIELDS(BoostType, Factor, Duration)
};

struct PermanentIncomeBoostsRow {
  static constexpr std::string_view Sheet = "PermanentIncomeBoosts";
  int IncomeBoostType;
  double Factor;
  FIELDS(IncomeBoostType, Factor)
};

struct IdleTimeExtensionsRow {
  static constexpr std::string_view Sheet = "IdleTimeExtensions";
  int IdleTimeExtensionType;
  double Seconds;
  FIELDS(IdleTimeExtensionType, Seconds)
};

}  // namespace income
