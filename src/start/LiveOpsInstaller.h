#pragma once

#include "foundation/Forward.h"

namespace start {

// For the whole run: registers this device at the services and follows the calendar of events.
struct LiveOpsInstaller {
  static void Install(foundation::Context& project);
};

}  // namespace start
