// Tells the app that the level stands. Last in its context.
#pragma once

#include "app/Interfaces.h"
#include "foundation/Context.h"

namespace app {

class LevelInitializer final : public foundation::Implements<foundation::IInitializable> {
 public:
  LevelInitializer(IApplicationStateUpdater& state, foundation::IDisposer& disposer) : state_(state), disposer_(disposer) {}
  void Initialize() override { state_.NotifyLevelInitialized(disposer_); }

 private:
  IApplicationStateUpdater& state_;
  foundation::IDisposer& disposer_;
};

}  // namespace app
