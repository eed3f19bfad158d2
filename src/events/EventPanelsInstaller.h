#pragma once

#include "foundation/Forward.h"

namespace events {

// For one level: the panels of event cities and, in an event city, its HUD.
struct EventPanelsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace events
