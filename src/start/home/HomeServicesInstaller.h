#pragma once

#include "foundation/Forward.h"

namespace start {

// The services that the game brings along. They need only what the engine has, so firehouse_services starts them without the game.
struct HomeServicesInstaller {
  static void Install(foundation::Context& context);
};

}  // namespace start
