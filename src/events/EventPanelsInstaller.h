#pragma once

#include "foundation/Forward.h"

namespace events {

// What the player sees of event cities.
struct EventPanelsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace events
