// Runs the processes that the loading screen waits for, and sums up their progress.
#pragma once

#include "app/Interfaces.h"
#include "foundation/Context.h"

namespace app {

class LoadingScreenService final : public foundation::Implements<ILoadingScreenService, foundation::IInitializable> {
 public:
  LoadingScreenService(foundation::All<ILoadingScreenProcess> processes, foundation::IDisposer& disposer)
      : processes_(std::move(processes)), disposer_(disposer) {}

  void Initialize() override { RunStep(0); }
  foundation::ReactiveProperty<float>& LoadingProgress() override { return loadingProgress_; }

 private:
  void RunStep(int index);

  const foundation::All<ILoadingScreenProcess> processes_;
  foundation::IDisposer& disposer_;
  foundation::ReactiveProperty<float> loadingProgress_;
};

}  // namespace app
