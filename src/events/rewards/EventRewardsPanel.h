// The event is over: what the player hadn't taken yet.
#pragma once

#include "events/rewards/ClaimPanel.h"

namespace analytics {
class IAnalyticsLogger;
}
namespace items {
class IGameItemVisualResourcesProvider;
}

namespace events {

class EventBadgeCollectionModel;
class EventEndModel;

class EventRewardsPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "event_rewards_panel";
  using panels::PanelView::PanelView;
};

class EventRewardsPanelController final : public ClaimPanelController<EventRewardsPanelView> {
 public:
  EventRewardsPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer, const EventEndModel& end,
                              const EventBadgeCollectionModel& badges, EventRewardsModel& rewards,
                              const items::IGameItemVisualResourcesProvider& looks, analytics::IAnalyticsLogger& analytics);

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;

  const EventBadgeCollectionModel& badges_;
  const items::IGameItemVisualResourcesProvider& looks_;
  analytics::IAnalyticsLogger& analytics_;
};

}  // namespace events
