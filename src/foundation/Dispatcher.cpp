#include "foundation/Dispatcher.h"

#include <utility>

namespace foundation {

void LoopDispatcher::Post(std::function<void()> action) {
  const std::lock_guard lock(mutex_);
  posted_.push_back(std::move(action));
}

void LoopDispatcher::Update() {
  std::vector<std::function<void()>> actions;
  {
    const std::lock_guard lock(mutex_);
    actions.swap(posted_);
  }
  for (const auto& action : actions) {
    try {
      action();
    } catch (...) {
      logger_.Error(std::current_exception(), "An action posted to the main thread failed");
    }
  }
  Publish(update_, Unit{}, "frame step");
}

}  // namespace foundation
