#pragma once

namespace foundation {
class Context;
}

namespace station {

// How the level's fire stations stand in the scene of their city.
struct SceneInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace station
