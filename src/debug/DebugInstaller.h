// What only developers see, in builds with the debug overlay; the others bind nothing.
#pragma once

#include <functional>

#include "foundation/Forward.h"

namespace debug {

struct DebugInstaller {
  // Whose options are offered: the function finds the innermost context that stands just now.
  static void Install(foundation::Context& project, std::function<foundation::Context&()> findInnermost);
};

}  // namespace debug
