#pragma once

#include "foundation/Forward.h"

namespace staff {

// Binds the stored staff, for a savegame.
struct StaffPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};

// Binds the people of a level, their queues and their hiring.
struct StaffInstaller {
  static void Install(foundation::Context& level);
};

// Binds the people's figures, for a level with a scene. Install it after the models of staff, calls, phones and vehicles, and after the
// stations' views.
struct StaffFiguresInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace staff
