#include "events/cities/EventCompletionModel.h"

#include "events/cities/EventRewardData.h"
#include "events/cities/EventRewardsModel.h"
#include "foundation/ReactiveExtensions.h"

namespace events {

EventCompletionModel::EventCompletionModel(const IEventCityFeatureModel& feature, const EventRewardData& data, EventRewardsModel& rewards,
                                           foundation::IDisposer& disposer)
    : data_(data), rewards_(rewards) {
  feature.Current().WhileEach(disposer, [this](const foundation::Ref<IEventCityModel>& event, auto& whileCurrent) {
    isCompleted_.Set(false);
    if (event) Follow(*event.Get(), whileCurrent);
  });
}

void EventCompletionModel::Follow(IEventCityModel& event, foundation::IDisposer& whileCurrent) {
  std::vector<foundation::Observable<bool>> needed;
  const int elite = data_.GetEliteMilestoneId(event.MetaModel().RewardVariant());
  for (const IEventMilestoneModel* milestone : event.MilestoneModelPool().Milestones())
    if (milestone->Id() < elite) needed.push_back(milestone->IsCompleted());
  foundation::CombineUsingAnd(std::move(needed)).Subscribe(whileCurrent, [this](bool all) { isCompleted_.Set(all); });

  event.MilestoneModelPool().OnMilestoneCompletionStatusUpdated().Subscribe(whileCurrent, [this, &event] {
    if (!isCompleted_.Value() || event.MetaModel().State().Value() == EventCityState::Expired) return;
    rewards_.UpdateRewards();
    onCompleted_.Publish(event.MetaModel().Id());
  });
}

}  // namespace events
