#pragma once

#include "foundation/Forward.h"

namespace hud {

// The panel in which the player furnishes, staffs and expands the rooms of his stations.
struct AreaInfoPanelInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace hud
