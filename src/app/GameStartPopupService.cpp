#include "app/GameStartPopupService.h"

#include <algorithm>

#include "foundation/FrameOperators.h"
#include "foundation/ReactiveExtensions.h"

namespace app {

GameStartPopupService::GameStartPopupService(const IApplicationStateProvider& application, const IOpenedPanelProvider& panels,
                                             foundation::All<IGameStartPopupTriggerProvider> providers, foundation::IDispatcher& dispatcher,
                                             foundation::ILogger& logger, foundation::IDisposer& disposer)
    : application_(application),
      panels_(panels),
      providers_(std::move(providers)),
      dispatcher_(dispatcher),
      logger_(logger),
      waiting_(disposer) {
  dispatcher.OnApplicationPauseLeave().StartWith({}).Subscribe(disposer, [this] {
    if (!arePopupsActive_) Collect();
  });
}

void GameStartPopupService::Collect() {
  arePopupsActive_ = true;
  waiting_.Reset();
  for (IGameStartPopupTriggerProvider* provider : providers_)
    provider->OnPopupCreated().Subscribe(waiting_, [this](const std::shared_ptr<IPopupEntry>& popup) { queue_.push_back(popup); });
  const auto calm = foundation::CombineUsingAnd(application_.IsLevelInitialized(), panels_.AllPanelsClosed());
  foundation::IfTrue(foundation::ThrottleFrame(calm, 5, dispatcher_)).First().Subscribe(waiting_, [this] { StartShowing(); });
}

void GameStartPopupService::StartShowing() {
  waiting_.Reset();
  std::ranges::stable_sort(queue_, {}, [](const auto& popup) { return popup->Priority(); });
  ShowNext();
}

void GameStartPopupService::ShowNext() {
  if (queue_.empty()) {
    arePopupsActive_ = false;
    return;
  }
  const std::shared_ptr<IPopupEntry> popup = std::move(queue_.front());
  queue_.pop_front();
  const auto goOn = [this, popup] {
    foundation::IfFalse(foundation::ThrottleFrame(panels_.AnyPanelsOpen(), 1, dispatcher_)).First().Subscribe(waiting_, [this] {
      ShowNext();
    });
  };
  // One that fails must not keep the others from the player.
  const auto fail = [this, goOn](const std::exception_ptr& error) {
    logger_.Error(error, "A popup failed");
    goOn();
  };
  try {
    popup->Show().Then(waiting_, goOn, fail);
  } catch (...) {
    fail(std::current_exception());
  }
}

}  // namespace app
