#pragma once

#include "foundation/Forward.h"

namespace captains {

// For the whole run: who there is.
struct CaptainDataInstaller {
  static void Install(foundation::Context& project);
};

// How everybody looks on panels.
struct CaptainPortraitsInstaller {
  static void Install(foundation::Context& project);
};

// For one savegame: who works where.
struct CaptainAssignmentInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: the captains themselves, and how they help.
struct CaptainInstaller {
  static void Install(foundation::Context& level);
};

// What is seen of them: on the map and on panels.
struct CaptainViewsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace captains
