// The table of the shop. assets/data/global/README.md tells how they hang together.
#pragma once

#include <string_view>

namespace shop {

struct InstantCashRow {
  static constexpr std::string_view Sheet = "InstantCash";
  int InstantCashSubType;
  double TimeInSeconds;
  static void Fields(auto& row, auto&& field) {
    field("InstantCashSubType", row.InstantCashSubType);
    field("TimeInSeconds", row.TimeInSeconds);
  }
};

}  // namespace shop
