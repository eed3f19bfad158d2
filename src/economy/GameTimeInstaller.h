#pragma once

namespace foundation {
class Context;
}

namespace economy {

// From one reload to the next.
struct GameTimeInstaller {
  static void Install(foundation::Context& game);
};

}  // namespace economy
