// How sales stand in the calendar. Anything may be written there; what makes sense becomes an appearance.
#pragma once

#include "shop/Types.h"

namespace shop {

struct ShopEventAppearanceDto {
  ShopEventTheme Theme{};
  static constexpr bool IgnoresOthers = true;
  static void Fields(auto& record, auto&& field) { field("Theme", record.Theme); }
};

}  // namespace shop
