#pragma once

#include "foundation/Forward.h"

namespace hud {

// For one level: the panel of a room.
struct AreaInfoPanelInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace hud
