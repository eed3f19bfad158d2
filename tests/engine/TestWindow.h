// A window in memory, for tests that draw. It needs no display.
#pragma once

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>
#endif

#include "engine/Window.h"

namespace engine {

inline std::unique_ptr<Window> MakeTestWindow(glm::ivec2 size, InputRouter& input, foundation::ILogger& logger) {
#ifdef __SANITIZE_ADDRESS__
  const __lsan::ScopedDisabler graphicsDriversKeepSomeOfTheirMemory;
#endif
  return std::make_unique<Window>(WindowSettings{"Test", size, true}, input, logger);
}

}  // namespace engine
