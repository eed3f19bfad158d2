#include "foundation/FrameOperators.h"

namespace foundation {

void AfterFrames(IDisposer& owner, int frames, IDispatcher& dispatcher, std::function<void()> action) {
  auto& waiting = MakeOwned<Disposer>(owner);
  dispatcher.EveryUpdate().Subscribe(waiting, [&waiting, frames, action = std::move(action)]() mutable {
    if (--frames > 0) return;
    waiting.Dispose();
    action();
  });
}

}  // namespace foundation
