#pragma once

#include "foundation/Forward.h"

namespace staff {

// For one savegame: how the people of a station are stored.
struct StaffPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: its people, where they wait and work, and how they are hired.
struct StaffInstaller {
  static void Install(foundation::Context& level);
};

// For one level whose stations stand in its scene: the people as one sees them. After the models above, and after the views of the
// stations and the calls, phones and vehicles.
struct StaffFiguresInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace staff
