#include "app/GameStateService.h"

#include "foundation/FrameOperators.h"
#include "foundation/ReactiveExtensions.h"

namespace app {

GameStateService::GameStateService(IApplicationStateProvider& state, panels::IOpenedPanelProvider& panels,
                                   foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer)
    : state_(state), panels_(panels), dispatcher_(dispatcher) {
  GameStayedIdleForFrames(0).Subscribe(disposer, [this](bool idle) { isGameIdle_.Set(idle); });
}

foundation::Observable<bool> GameStateService::GameStayedIdleForFrames(int frames) const {
  constexpr int QuietFrames = 10;  // the game isn't idle between two panels
  return ThrottleFrame(CombineUsingAnd(state_.IsLevelInitialized(), panels_.AllPanelsClosed()), QuietFrames + frames, dispatcher_);
}

}  // namespace app
