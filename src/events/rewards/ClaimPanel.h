// What both panels at the end of an event have in common: rewards are never left lying about, so only taking them closes the panel.
#pragma once

#include "analytics/Interfaces.h"
#include "events/cities/EventRewardsModel.h"
#include "panels/Panel.h"

namespace events {

template <class View>
class ClaimPanelController : public panels::PanelController<View> {
 protected:
  ClaimPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer, EventRewardsModel& rewards,
                       analytics::IAnalyticsLogger& analytics)
      : panels::PanelController<View>(panels, disposer), rewards_(rewards), analytics_(analytics) {}

  const std::vector<items::RewardItem>& Rewards() const { return rewards_.OutstandingRewards().Value(); }

 private:
  void InitializeView() final {
    this->View().template Get<engine::Button>("claim").OnButtonClicked().Subscribe(this->Disposer(), [this] {
      this->Close(false);
      analytics_.LogUiInteractionEvent("ClaimButton", "EventRewardsPanel", {});
      rewards_.Claim();
    });
  }
  void HandleCloseButton() final {}

  EventRewardsModel& rewards_;
  analytics::IAnalyticsLogger& analytics_;
};

}  // namespace events
