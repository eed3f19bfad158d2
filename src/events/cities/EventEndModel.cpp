#include "events/cities/EventEndModel.h"

#include <algorithm>

#include "app/Interfaces.h"
#include "city/Interfaces.h"
#include "events/cities/EventRewardsModel.h"

namespace events {

EventEndModel::EventEndModel(IEventCityFeatureModel& feature, EventRewardsModel& rewards, const app::ICalmMomentProvider& moment,
                             city::ICitySwitchService& switching, foundation::IDisposer& disposer)
    : feature_(feature), rewards_(rewards), switching_(switching) {
  CombineLatest(feature.State(), moment.IsCalm()).Subscribe(disposer, [this](EventCityState state, bool isCalm) {
    if (IEventCityModel* const event = feature_.Current().Value().Get(); event && isCalm && state == EventCityState::Expired)
      EndEvent(*event);
  });
}

void EventEndModel::EndEvent(IEventCityModel& event) {
  if (event.HasStartedEvent().Value() && std::ranges::any_of(event.MilestoneModelPool().Milestones(), &IEventMilestoneModel::IsClaimable)) {
    rewards_.UpdateRewards();
    onEnded_.Publish();
  } else {
    feature_.LeaveCurrentEvent();
    switching_.SwitchToCurrent();
  }
}

}  // namespace events
