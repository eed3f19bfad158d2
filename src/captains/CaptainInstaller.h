#pragma once

#include "foundation/Forward.h"

namespace captains {

// For the project's context: the captains' data.
struct CaptainDataInstaller {
  static void Install(foundation::Context& project);
};

// For the project's context: the captains' portraits.
struct CaptainPortraitsInstaller {
  static void Install(foundation::Context& project);
};

// For the savegame's context: which captain works where.
struct CaptainAssignmentInstaller {
  static void Install(foundation::Context& savegame);
};

// For a level's context: the captains and their effects.
struct CaptainInstaller {
  static void Install(foundation::Context& level);
};

// For a level's context: the captains on the map and on panels.
struct CaptainViewsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace captains
