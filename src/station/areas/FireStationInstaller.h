#pragma once

namespace foundation {
class Context;
}

namespace station {

// For one savegame: how fire stations are stored.
struct FireStationPersistenceInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: its fire stations, their rooms, and the panel in which new ones are bought.
struct FireStationInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace station
