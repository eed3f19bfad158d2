#pragma once

#include "foundation/Forward.h"

namespace shop {

// For the whole run: all packages that exist.
struct PackageCatalogueInstaller {
  static void Install(foundation::Context& project);
};

// For one savegame: the packages that the player has bought.
struct BoughtPackagesInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: the packages that are for sale.
struct PackagesInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace shop
