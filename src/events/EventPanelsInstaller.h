#pragma once

namespace foundation {
class Context;
}

namespace events {

// What the player sees of event cities.
struct EventPanelsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace events
