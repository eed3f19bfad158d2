#pragma once

#include "foundation/Forward.h"

namespace captains {

// For the whole run: the tables.
struct ChestDataInstaller {
  static void Install(foundation::Context& project);
};

// For one level: what happens when a chest is opened.
struct ChestsInstaller {
  static void Install(foundation::Context& level);
};

// Likewise, what the player sees of it.
struct ChestPanelsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace captains
