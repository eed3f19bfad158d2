#pragma once

#include "app/Interfaces.h"
#include "app/PanelInterfaces.h"
#include "foundation/FrameOperators.h"
#include "foundation/ReactiveExtensions.h"

namespace app {

class GameStateService final : public foundation::Implements<IGameStateProvider> {
 public:
  GameStateService(const IApplicationStateProvider& application, const IOpenedPanelProvider& panels, foundation::IDispatcher& dispatcher,
                   foundation::IDisposer& disposer)
      : application_(application), panels_(panels), dispatcher_(dispatcher), isGameIdle_(GameStayedIdleForFrames(0), disposer) {}

  const foundation::ReactiveProperty<bool>& IsGameIdle() const override { return isGameIdle_; }
  foundation::Observable<bool> GameStayedIdleForFrames(int frames) const override {
    return foundation::ThrottleFrame(foundation::CombineUsingAnd(application_.IsLevelInitialized(), panels_.AllPanelsClosed()), frames + 10,
                                     dispatcher_);
  }

 private:
  const IApplicationStateProvider& application_;
  const IOpenedPanelProvider& panels_;
  foundation::IDispatcher& dispatcher_;
  foundation::ReactiveProperty<bool> isGameIdle_;
};

}  // namespace app
