// The tables of income boosts and offline time. assets/data/global/README.md tells how they hang together.
#pragma once

#include <cstdint>
#include <string_view>

namespace income {

struct BoostsRow {
  static constexpr std::string_view Sheet = "Boosts";
  int BoostType;
  double Factor;
  std::int64_t Duration;  // seconds
  static void Fields(auto& row, auto&& field) {
    field("BoostType", row.BoostType);
    field("Factor", row.Factor);
    field("Duration", row.Duration);
  }
};

struct PermanentIncomeBoostsRow {
  static constexpr std::string_view Sheet = "PermanentIncomeBoosts";
  int IncomeBoostType;
  double Factor;
  static void Fields(auto& row, auto&& field) {
    field("IncomeBoostType", row.IncomeBoostType);
    field("Factor", row.Factor);
  }
};

struct IdleTimeExtensionsRow {
  static constexpr std::string_view Sheet = "IdleTimeExtensions";
  int IdleTimeExtensionType;
  double Seconds;
  static void Fields(auto& row, auto&& field) {
    field("IdleTimeExtensionType", row.IdleTimeExtensionType);
    field("Seconds", row.Seconds);
  }
};

}  // namespace income
