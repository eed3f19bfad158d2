// Binds everything that is drawn over the map.
#pragma once

#include <filesystem>

#include "foundation/Forward.h"

namespace start {

// For the whole run: the interface, panels, banner, screen fade, support mails. Bind it after the world, so that the world is drawn behind
// it. Needs the FeedbackConfig.
struct PanelFrameworkInstaller {
  static void Install(foundation::Context& project, const std::filesystem::path& assets);
};

// From one reload to the next: elements attached to the map, and texts that float over the map and panels. Needs an IMapProjection.
struct FloatingTextInstaller {
  static void Install(foundation::Context& game);
};

}  // namespace start
