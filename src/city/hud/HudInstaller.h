#pragma once

namespace foundation {
class Context;
}

namespace city {

// For one game: the news of an update, and what lets features keep others from interrupting them.
struct WhatsNewInstaller {
  static void Install(foundation::Context& game);
};

// For one level: whatever stands at the edges of the screen while the player looks at the city.
struct HudInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace city
