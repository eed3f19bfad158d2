#pragma once

namespace foundation {
class Context;
}

namespace economy {

// For the whole run: the tables of boosts.
struct BoostDataInstaller {
  static void Install(foundation::Context& project);
};

// For one level: what its city earns, also while nobody looks.
struct EconomyInstaller {
  static void Install(foundation::Context& level);
};

// And what it tells the player of that: the cash for the time away, the boosts, the statistics. Needs the stations, their people and
// their views.
struct EconomyPanelsInstaller {
  static void Install(foundation::Context& level);
};

// And what only developers see.
struct EconomyDebugInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace economy
