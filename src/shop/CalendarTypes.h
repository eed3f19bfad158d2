// A sale as the calendar describes it, not checked yet.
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
