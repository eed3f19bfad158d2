// Base of the two panels at the end of an event. Only claiming the rewards closes them, so that none are left behind.
#pragma once

#include "events/cities/EventRewardsModel.h"
#include "panels/Panel.h"

namespace events {

template <class View>
class ClaimPanelController : public panels::PanelController<View> {
 protected:
  ClaimPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer, EventRewardsModel& rewards)
      : panels::PanelController<View>(panels, disposer), rewards_(rewards) {}

  const std::vector<items::RewardItem>& Rewards() const { return rewards_.OutstandingRewards().Value(); }
  void InitializeView() override {
    this->View().template Get<engine::Button>("claim").OnButtonClicked().Subscribe(this->Disposer(), [this] {
      this->Close(false);
      rewards_.Claim();
    });
  }

 private:
  void HandleCloseButton() final {}

  EventRewardsModel& rewards_;
};

}  // namespace events
