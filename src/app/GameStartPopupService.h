// Shows what waits for the player when the city opens and after each return from the background: the most important first,
// one after the other, and each only when no panel is open.
#pragma once

#include <deque>

#include "app/Interfaces.h"
#include "app/PanelInterfaces.h"
#include "foundation/Dispatcher.h"

namespace app {

class GameStartPopupService {
 public:
  GameStartPopupService(const IApplicationStateProvider& application, const IOpenedPanelProvider& panels,
                        foundation::All<IGameStartPopupTriggerProvider> providers, foundation::IDispatcher& dispatcher,
                        foundation::ILogger& logger, foundation::IDisposer& disposer);

 private:
  void Collect();
  void StartShowing();
  void ShowNext();

  const IApplicationStateProvider& application_;
  const IOpenedPanelProvider& panels_;
  const foundation::All<IGameStartPopupTriggerProvider> providers_;
  foundation::IDispatcher& dispatcher_;
  foundation::ILogger& logger_;
  foundation::CustomLifecycle waiting_;
  std::deque<std::shared_ptr<IPopupEntry>> queue_;
  bool arePopupsActive_ = false;
};

}  // namespace app
