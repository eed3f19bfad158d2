// A window in memory, for tests that draw. It needs no display.
#pragma once

#ifdef __SANITIZE_ADDRESS__
#include <sanitizer/lsan_interface.h>
#endif

#include "engine/program/Window.h"

namespace engine {

// Exists during calls of the graphics driver. The driver keeps some memory, which the leak check must ignore.
struct DriverAtWork {
#ifdef __SANITIZE_ADDRESS__
  const __lsan::ScopedDisabler NoLeaks;
#endif
  ~DriverAtWork() {}
};

inline std::unique_ptr<Window> MakeTestWindow(glm::ivec2 size, InputRouter& input, foundation::ILogger& logger) {
  const DriverAtWork driver;
  return std::make_unique<Window>(WindowSettings{"Test", size, true}, input, logger);
}

}  // namespace engine
