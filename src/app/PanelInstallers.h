// Binds whatever lies over the map.
#pragma once

#include <filesystem>

namespace foundation {
class Context;
}

namespace app {

// For the whole run: the interface itself, panels, banner and screen fade. What draws the city goes first, to be behind them.
struct PanelFrameworkInstaller {
  static void Install(foundation::Context& project, const std::filesystem::path& assets);
};

// For the game: texts that float over the map, if there is an IMapProjection, and over panels.
struct FloatingTextInstaller {
  static void Install(foundation::Context& game);
};

}  // namespace app
