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

}  // namespace economy
