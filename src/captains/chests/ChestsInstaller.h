#pragma once

#include "foundation/Forward.h"

namespace captains {

// For the project's context: the tables of chests.
struct ChestDataInstaller {
  static void Install(foundation::Context& project);
};

// For a level's context: what happens when a chest is opened.
struct ChestsInstaller {
  static void Install(foundation::Context& level);
};

// For a level's context: the panels of chests and wild cards.
struct ChestPanelsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace captains
