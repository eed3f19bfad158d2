#include "app/GameStartPopupService.h"

#include <algorithm>

#include "foundation/FrameOperators.h"
#include "foundation/ReactiveExtensions.h"

namespace app {

GameStartPopupService::GameStartPopupService(IApplicationStateProvider& state, panels::IOpenedPanelProvider& panels,
                                             foundation::All<IGameStartPopupTriggerProvider> triggers, foundation::IDispatcher& dispatcher,
                                             foundation::ILogger& logger, foundation::IDisposer& disposer)
    : state_(state),
      panels_(panels),
      triggers_(std::move(triggers)),
      dispatcher_(dispatcher),
      logger_(logger),
      collecting_(disposer),
      showing_(disposer) {
  dispatcher.OnApplicationPauseLeave().StartWith({}).Subscribe(disposer, [this] {
    if (!arePopupsActive_) Collect();
  });
}

void GameStartPopupService::Collect() {
  arePopupsActive_ = true;
  showing_.Reset();
  collecting_.Reset();
  queue_.clear();
  for (IGameStartPopupTriggerProvider* trigger : triggers_)
    trigger->OnPopupCreated().Subscribe(collecting_, [this](const std::shared_ptr<IPopupEntry>& entry) { queue_.push_back(entry); });
  IfTrue(ThrottleFrame(CombineUsingAnd(state_.IsLevelInitialized(), panels_.AllPanelsClosed()), 5, dispatcher_))
      .Subscribe(collecting_, [this] { ShowAll(); });
}

void GameStartPopupService::ShowAll() {
  collecting_.Reset();  // what comes later waits for the next time
  std::ranges::stable_sort(queue_, {}, &IPopupEntry::Priority);
  ShowNext();
}

void GameStartPopupService::ShowNext() {
  showing_.Reset();
  if (queue_.empty()) {
    arePopupsActive_ = false;
    return;
  }
  const std::shared_ptr<IPopupEntry> entry = std::move(queue_.front());
  queue_.pop_front();
  const auto goOn = [this] { IfFalse(ThrottleFrame(panels_.AnyPanelsOpen(), 1, dispatcher_)).Subscribe(showing_, [this] { ShowNext(); }); };
  // One that fails must not keep the others from the player.
  entry->Show().Then(showing_, goOn, [this, goOn](const std::exception_ptr& error) {
    logger_.Error(error, "A popup failed");
    goOn();
  });
}

}  // namespace app
