// Binds this folder's services: those that live as long as the app, those of the loaded savegame, and those of a level.
#pragma once

#include "foundation/Context.h"

namespace savegame {

struct SavegameServicesInstaller {
  static void Install(foundation::Context& project);
};

// Loads the savegame. Binds nothing when that fails, so whoever builds the context looks for a Savegame before going on.
struct SavegameInstaller {
  static void Install(foundation::Context& context);
};

struct MetaInstaller {
  static void Install(foundation::Context& level);
};

// What only developers see.
struct SavegameDebugInstaller {
  static void Install(foundation::Context& level);
};

// The savegame's copy in the cloud. Only with --services: the game's own services would copy it into its own folder.
struct CloudSaveServicesInstaller {
  static void Install(foundation::Context& project);
};
struct CloudSaveInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace savegame
