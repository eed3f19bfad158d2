#pragma once

#include "foundation/Forward.h"

namespace shop {

// For the whole run: what there is to buy.
struct PackageCatalogueInstaller {
  static void Install(foundation::Context& project);
};

// For one savegame: what its player has bought.
struct BoughtPackagesInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: what he can have now.
struct PackagesInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace shop
