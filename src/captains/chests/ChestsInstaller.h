#pragma once

#include "foundation/Forward.h"

namespace captains {

// For the whole run: the tables of chests.
struct ChestDataInstaller {
  static void Install(foundation::Context& project);
};

// For one level: what happens when a chest is opened.
struct ChestsInstaller {
  static void Install(foundation::Context& level);
};

// For one level: the panels of chests and wild cards.
struct ChestPanelsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace captains
