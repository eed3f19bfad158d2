#pragma once

#include <filesystem>

#include "foundation/Forward.h"

namespace analytics {

struct AnalyticsInstaller {
  static void Install(foundation::Context& project, const std::filesystem::path& config);
};
struct AbTestInstaller {
  static void Install(foundation::Context& savegame);
};
struct ProgressInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace analytics
