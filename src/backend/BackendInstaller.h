#pragma once

#include <filesystem>

#include "foundation/Forward.h"

namespace backend {

// Binds the services' clients for the whole run. config is the folder of the designers' settings.
struct BackendInstaller {
  static void Install(foundation::Context& project, const std::filesystem::path& config);
};

}  // namespace backend
