#pragma once

#include "foundation/Forward.h"

namespace start {

// For the whole run: what the game asks of the services by itself. It makes this device known there and follows the calendar.
struct LiveOpsInstaller {
  static void Install(foundation::Context& project);
};

}  // namespace start
