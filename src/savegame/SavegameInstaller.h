// Binds this folder's services for the project's, the savegame's and the level's context.
#pragma once

#include "foundation/Context.h"

namespace savegame {

struct SavegameServicesInstaller {
  static void Install(foundation::Context& project);
};

// Loads the savegame. Binds nothing if that fails, so the caller must check for a Savegame.
struct SavegameInstaller {
  static void Install(foundation::Context& context);
};

struct MetaInstaller {
  static void Install(foundation::Context& level);
};

// Tools for developers.
struct SavegameDebugInstaller {
  static void Install(foundation::Context& level);
};

// The savegame's cloud copy. Only with --services: the built-in services would store the copy on the same disk.
struct CloudSaveServicesInstaller {
  static void Install(foundation::Context& project);
};
struct CloudSaveInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace savegame
