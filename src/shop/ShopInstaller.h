#pragma once

#include "foundation/Forward.h"

namespace shop {

// For one savegame: the records of offers.
struct OfferPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: the shop's models.
struct ShopInstaller {
  static void Install(foundation::Context& level);
};

// For one level: the shop's panels and offers.
struct ShopPanelsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace shop
