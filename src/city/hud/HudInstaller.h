#pragma once

namespace foundation {
class Context;
}

namespace city {

// For one level: whatever stands at the edges of the screen while the player looks at the city, and the news of an update.
struct HudInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace city
