#pragma once

#include "backend/Interfaces.h"
#include "foundation/Context.h"
#include "shop/CalendarTypes.h"

namespace shop {

// Checks a sale from the calendar.
class ShopEventAppearanceFactory final
    : public foundation::Implements<backend::IAppearanceFactory<ShopEventAppearanceDto, ShopEventAppearance>> {
 public:
  foundation::Promise<ShopEventAppearance> TryCreate(const ShopEventAppearanceDto& dto) override;
};

}  // namespace shop
