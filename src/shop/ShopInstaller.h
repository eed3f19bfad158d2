#pragma once

#include "foundation/Forward.h"

namespace shop {

// For the savegame's context: the records of offers.
struct OfferPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};

// For a level's context: the shop's models.
struct ShopInstaller {
  static void Install(foundation::Context& level);
};

// For a level's context: the shop's panels and offers.
struct ShopPanelsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace shop
