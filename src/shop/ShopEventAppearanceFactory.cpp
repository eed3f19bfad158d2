#include "shop/ShopEventAppearanceFactory.h"

#include "foundation/Assert.h"

namespace shop {

foundation::Promise<ShopEventAppearance> ShopEventAppearanceFactory::TryCreate(const ShopEventAppearanceDto& dto) {
  using Appearance = foundation::Promise<ShopEventAppearance>;
  return Appearance::Create([&](const foundation::Resolver<ShopEventAppearance>& result) {
    foundation::AssertEnumExists(dto.Theme);
    result.Resolve({dto.Theme});
  });
}

}  // namespace shop
