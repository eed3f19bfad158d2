// All but the last milestone are reached: the player is told what he takes home, and takes it.
#pragma once

#include "panels/Panel.h"

namespace app {
class ICalmMomentProvider;
}

namespace events {

class EventBadgeCollectionModel;
class EventCompletionModel;
class EventRewardsModel;

class EventCompletionPanelView final : public panels::PanelView {
 public:
  static constexpr const char* Template = "event_completion_panel";
  using panels::PanelView::PanelView;
};

class EventCompletionPanelController final : public panels::PanelController<EventCompletionPanelView> {
 public:
  EventCompletionPanelController(const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer,
                                 const EventCompletionModel& completion, const EventBadgeCollectionModel& badges,
                                 EventRewardsModel& rewards, const app::ICalmMomentProvider& moment);

 private:
  void InitializeView() override;
  void ShowContent(foundation::IDisposer& open) override;
  void HandleCloseButton() override {}  // rewards are never left lying about

  const EventBadgeCollectionModel& badges_;
  EventRewardsModel& rewards_;
  foundation::CustomLifecycle waiting_;
};

}  // namespace events
