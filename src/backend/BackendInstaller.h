#pragma once

#include <filesystem>

#include "foundation/Forward.h"

namespace backend {

// For the whole run: the services and the game's clients of them. The folder is that of the designers' settings.
struct BackendInstaller {
  static void Install(foundation::Context& project, const std::filesystem::path& config);
};

}  // namespace backend
