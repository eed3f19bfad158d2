// Knows whether a level is initialized, and runs actions when the next one is.
#pragma once

#include <functional>

#include "app/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Subject.h"

namespace app {

class ApplicationService final
    : public foundation::Implements<IApplicationStateProvider, IApplicationStateUpdater, INextLevelActionService> {
 public:
  explicit ApplicationService(foundation::IDisposer& disposer) : disposer_(disposer) {}

  const foundation::IObservable<foundation::Unit>& OnLevelInitialized() const override { return onLevelInitialized_; }
  const foundation::ReactiveProperty<bool>& IsLevelInitialized() const override { return isLevelInitialized_; }
  void NotifyLevelInitialized(foundation::IDisposer& level) override {
    isLevelInitialized_.Set(true);
    onLevelInitialized_.Publish();
    foundation::OnDisposal(level, [this] { isLevelInitialized_.Set(false); });
  }
  void DoOnNextLevel(std::function<void()> action) override { onLevelInitialized_.First().Subscribe(disposer_, std::move(action)); }

 private:
  foundation::IDisposer& disposer_;
  foundation::Subject<> onLevelInitialized_;
  foundation::ReactiveProperty<bool> isLevelInitialized_;
};

}  // namespace app
