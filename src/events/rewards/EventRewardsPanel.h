// The event is over: what the player hadn't taken yet.
#pragma once

#include "events/Types.h"
#include "panels/Panel.h"

namespace items {
class IGameItemVisualResourcesProvider;
}

namespace events {

class EventBadgeCollectionModel;
class EventEndModel;
class EventRewardsModel;

class EventRewardsPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "event_rewards_panel";
  using panels::PanelView::PanelView;
};

class EventRewardsPanelController final : public panels::PanelController<EventRewardsPanelView> {
 public:
  EventRewardsPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer, const EventEndModel& end,
                              const EventBadgeCollectionModel& badges, EventRewardsModel& rewards,
                              const items::IGameItemVisualResourcesProvider& looks);

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;
  void HandleCloseButton() override {}  // rewards are never left lying about

  const EventBadgeCollectionModel& badges_;
  EventRewardsModel& rewards_;
  const items::IGameItemVisualResourcesProvider& looks_;
};

}  // namespace events
