// Opens when all milestones but the last are reached. The player sees and claims the rewards.
#pragma once

#include "app/Forward.h"
#include "events/rewards/ClaimPanel.h"

namespace events {

class EventBadgeCollectionModel;
class EventCompletionModel;
struct BadgesConfig;

class EventCompletionPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "event_completion_panel";
  using panels::PanelView::PanelView;
};

class EventCompletionPanelController final : public ClaimPanelController<EventCompletionPanelView> {
 public:
  EventCompletionPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                 const EventCompletionModel& completion, const EventBadgeCollectionModel& badges, const BadgesConfig& looks,
                                 EventRewardsModel& rewards, const app::ICalmMomentProvider& moment);

 private:
  void ShowContent(foundation::IDisposer& open) override;

  const EventBadgeCollectionModel& badges_;
  const BadgesConfig& looks_;
};

}  // namespace events
