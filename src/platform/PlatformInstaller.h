#pragma once

#include <filesystem>

#include "foundation/Forward.h"

namespace platform {

struct PlatformInstaller {
  static void Install(foundation::Context& project, const std::filesystem::path& config);
};
struct WatchedVideosInstaller {
  static void Install(foundation::Context& savegame);
};
struct LevelPlatformInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace platform
