#pragma once

#include "foundation/Forward.h"

namespace shop {

// For one savegame: when its player was last offered something.
struct OfferPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: what packages ask of the shop, and whether it may be entered.
struct ShopInstaller {
  static void Install(foundation::Context& level);
};

// Likewise, what the player sees of it.
struct ShopPanelsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace shop
