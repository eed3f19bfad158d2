#pragma once

#include "foundation/Forward.h"

namespace tutorials {

struct TutorialPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};
// For one level: all tutorials.
struct TutorialInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace tutorials
