#pragma once

#include "app/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Dispatcher.h"
#include "panels/Panel.h"

namespace app {

class GameStateService final : public foundation::Implements<IGameStateProvider> {
 public:
  GameStateService(IApplicationStateProvider& state, panels::IOpenedPanelProvider& panels, foundation::IDispatcher& dispatcher,
                   foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<bool>& IsGameIdle() const override { return isGameIdle_; }
  foundation::Observable<bool> GameStayedIdleForFrames(int frames) const override;

 private:
  IApplicationStateProvider& state_;
  panels::IOpenedPanelProvider& panels_;
  foundation::IDispatcher& dispatcher_;
  foundation::ReactiveProperty<bool> isGameIdle_;
};

}  // namespace app
