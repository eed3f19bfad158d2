// What the other folders ask of the shop.
#pragma once

#include "shop/Types.h"

namespace shop {

class IShopModel {
 public:
  virtual ~IShopModel() = default;
  virtual void OpenAt(ShopSection section) = 0;
};

}  // namespace shop
