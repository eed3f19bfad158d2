#pragma once

#include "foundation/Forward.h"

namespace tutorials {

struct TutorialPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};
// Everything that shows the player round.
struct TutorialInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace tutorials
