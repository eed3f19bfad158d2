#pragma once

namespace foundation {
class Context;
}

namespace staff {

// For one savegame: how the people of a station are stored.
struct StaffPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: its people, where they wait and work, and how they are hired.
struct StaffInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace staff
