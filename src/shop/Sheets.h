// The shop's table. assets/data/global/README.md explains it.
#pragma once

#include <string_view>

#include "foundation/Fields.h"

namespace shop {

struct InstantCashRow {
  static constexpr std::string_view Sheet = "InstantCash";
  int InstantCashSubType;
  double TimeInSeconds;
  FIELDS(InstantCashSubType, TimeInSeconds)
};

}  // namespace shop
