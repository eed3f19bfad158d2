#pragma once

#include "events/Interfaces.h"
#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"

namespace events {

class EventRewardData;
class EventRewardsModel;

// An event is completed when all milestones except that of the elite badge are. From then on, every further upgrade offers the unclaimed
// rewards, until the event ends.
class EventCompletionModel final {
 public:
  EventCompletionModel(const IEventCityFeatureModel& feature, const EventRewardData& data, EventRewardsModel& rewards,
                       foundation::IDisposer& disposer);

  const foundation::IObservable<std::string>& OnEventIsCompleted() const { return onCompleted_; }  // the event's id
  const foundation::ReactiveProperty<bool>& IsCurrentEventCompleted() const { return isCompleted_; }

 private:
  void Follow(IEventCityModel& event, foundation::IDisposer& whileCurrent);

  const EventRewardData& data_;
  EventRewardsModel& rewards_;
  foundation::ReactiveProperty<bool> isCompleted_;
  foundation::Subject<std::string> onCompleted_;
};

}  // namespace events
