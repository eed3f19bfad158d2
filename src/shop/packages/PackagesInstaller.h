#pragma once

#include "foundation/Forward.h"

namespace shop {

// For the project's context: all packages that exist.
struct PackageCatalogueInstaller {
  static void Install(foundation::Context& project);
};

// For the savegame's context: the packages that the player has bought.
struct BoughtPackagesInstaller {
  static void Install(foundation::Context& savegame);
};

// For a level's context: the packages that are for sale.
struct PackagesInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace shop
