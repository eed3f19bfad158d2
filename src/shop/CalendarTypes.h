// How sales stand in the calendar. Anything may be written there; what makes sense becomes an appearance.
#pragma once

#include "foundation/Fields.h"
#include "shop/Types.h"

namespace shop {

struct ShopEventAppearanceDto {
  ShopEventTheme Theme{};
  static constexpr bool IgnoresOthers = true;
  FIELDS(Theme)
};

}  // namespace shop
