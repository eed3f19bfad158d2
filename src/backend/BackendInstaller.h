#pragma once

namespace foundation {
class Context;
}

namespace backend {

// For the whole run: the services and the game's clients of them.
struct BackendInstaller {
  static void Install(foundation::Context& project);
};

}  // namespace backend
