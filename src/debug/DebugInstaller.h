// The developers' tools. Builds without the debug overlay bind nothing.
#pragma once

#include <functional>

#include "foundation/Forward.h"

namespace debug {

struct DebugInstaller {
  // findInnermost returns the innermost context that exists now. Its options and those of its parents are offered.
  static void Install(foundation::Context& project, std::function<foundation::Context&()> findInnermost);
};

}  // namespace debug
