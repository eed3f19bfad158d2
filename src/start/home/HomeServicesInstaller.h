#pragma once

#include "foundation/Forward.h"

namespace start {

// The built-in services. They need only the engine, so firehouse_services runs them without the game.
struct HomeServicesInstaller {
  static void Install(foundation::Context& context);
};

}  // namespace start
