// The back key of a phone, Escape on a desktop.
#pragma once

#include "app/Interfaces.h"
#include "engine/base/InputRouter.h"
#include "foundation/Context.h"

namespace app {

class BackButtonService final : public foundation::Implements<IBackButtonService, foundation::ITickable> {
 public:
  explicit BackButtonService(engine::InputRouter& input) : input_(input) {}
  const foundation::IObservable<foundation::Unit>& OnBackButtonPressed() const override { return onBackButtonPressed_; }
  void SetIsEnabled(bool enabled) override { isEnabled_ = enabled; }
  void Tick() override {
    if (isEnabled_ && input_.WentDown(engine::Key::Back)) onBackButtonPressed_.Publish();
  }

 private:
  engine::InputRouter& input_;
  foundation::Subject<> onBackButtonPressed_;
  bool isEnabled_ = true;
};

}  // namespace app
