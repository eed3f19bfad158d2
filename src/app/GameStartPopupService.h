// Shows what waits for the player when a level has begun or the game comes back: one popup after the other, as soon as no panel
// is open.
#pragma once

#include <deque>
#include <memory>

#include "app/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Dispatcher.h"
#include "panels/Panel.h"

namespace app {

class GameStartPopupService final {
 public:
  GameStartPopupService(IApplicationStateProvider& state, panels::IOpenedPanelProvider& panels,
                        foundation::All<IGameStartPopupTriggerProvider> triggers, foundation::IDispatcher& dispatcher,
                        foundation::ILogger& logger, foundation::IDisposer& disposer);

 private:
  void Collect();
  void ShowAll();
  void ShowNext();

  IApplicationStateProvider& state_;
  panels::IOpenedPanelProvider& panels_;
  const foundation::All<IGameStartPopupTriggerProvider> triggers_;
  foundation::IDispatcher& dispatcher_;
  foundation::ILogger& logger_;
  foundation::CustomLifecycle collecting_, showing_;
  std::deque<std::shared_ptr<IPopupEntry>> queue_;
  bool arePopupsActive_ = false;
};

}  // namespace app
