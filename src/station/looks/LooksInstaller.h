#pragma once

namespace foundation {
class Context;
}

namespace station {

// How whatever is bought looks in the level's city.
struct LooksInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace station
