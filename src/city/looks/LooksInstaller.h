#pragma once

namespace foundation {
class Context;
}

namespace city {

// How whatever is bought looks in the level's city.
struct LooksInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace city
