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
  for (const auto& action : actions) logger_.Guard("An action posted to the main thread", action);
  update_.Publish();
}

}  // namespace foundation
