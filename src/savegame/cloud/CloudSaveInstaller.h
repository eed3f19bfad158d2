// The savegame's copy in the cloud. Only with --services: the game's own services would copy it into its own folder.
#pragma once

namespace foundation {
class Context;
}

namespace savegame {

struct CloudSaveServicesInstaller {
  static void Install(foundation::Context& project);
};
struct CloudSaveInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace savegame
