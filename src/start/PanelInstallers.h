// Binds whatever lies over the map.
#pragma once

#include <filesystem>

#include "foundation/Forward.h"

namespace start {

// For the whole run: the interface itself, panels, banner, screen fade, mails to support. What draws the city is bound before it,
// to be behind it. Needs the FeedbackConfig.
struct PanelFrameworkInstaller {
  static void Install(foundation::Context& project, const std::filesystem::path& assets);
};

// For the game: whatever hangs over the map, and texts that float over it and over panels. Needs an IMapProjection.
struct FloatingTextInstaller {
  static void Install(foundation::Context& game);
};

}  // namespace start
