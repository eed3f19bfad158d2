#include "foundation/FrameOperators.h"

namespace foundation {

void AfterFrames(IDisposer& owner, int frames, IDispatcher& dispatcher, std::function<void()> action) {
  auto& waiting = MakeOwned<Disposer>(owner);
  const std::int64_t due = dispatcher.FramesPassed() + frames;
  dispatcher.EveryUpdate().Subscribe(waiting, [&waiting, &dispatcher, due, action = std::move(action)] {
    if (dispatcher.FramesPassed() < due) return;
    waiting.Dispose();
    action();
  });
}

}  // namespace foundation
