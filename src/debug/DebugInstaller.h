// What only developers see, in builds with the debug overlay; the others bind nothing.
#pragma once

namespace foundation {
class Context;
}

namespace debug {

struct DebugInstaller {
  static void Install(foundation::Context& project);
};
struct GameDebugInstaller {
  static void Install(foundation::Context& game);
};

}  // namespace debug
