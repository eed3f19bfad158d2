#pragma once

#include "foundation/Forward.h"

namespace captains {

// For the whole run: the captains' data.
struct CaptainDataInstaller {
  static void Install(foundation::Context& project);
};

// For the whole run: the captains' portraits.
struct CaptainPortraitsInstaller {
  static void Install(foundation::Context& project);
};

// For one savegame: which captain works where.
struct CaptainAssignmentInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: the captains and their effects.
struct CaptainInstaller {
  static void Install(foundation::Context& level);
};

// For one level: the captains on the map and on panels.
struct CaptainViewsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace captains
