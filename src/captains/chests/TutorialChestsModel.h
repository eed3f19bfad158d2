#pragma once

#include "captains/ChestInterfaces.h"
#include "captains/Interfaces.h"
#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"
#include "items/Interfaces.h"

namespace captains {

class TutorialChestsModel final : public foundation::Implements<ITutorialChestsModel> {
 public:
  TutorialChestsModel(const ICaptainChestData& data, ICaptainModelPool& captains, IOpenChestFeedbackModel& feedback)
      : data_(data), captains_(captains), feedback_(feedback) {}

  foundation::ReactiveProperty<std::optional<TutorialChestType>>& AvailableTutorialChest() override { return available_; }
  void PurchaseTutorialChest() override {
    if (!available_.Value()) return;
    std::vector<CollectibleGain> gains;
    for (const CardReward& reward : data_.GetTutorialChestRewards(*available_.Value())) {
      captains_.GetCaptain(reward.CaptainId).GameItem().AddAmount(reward.Amount);
      gains.push_back({reward.CaptainId, reward.Amount});
    }
    available_.Set({});
    feedback_.PublishChestOpened(TutorialChestId, gains);
  }

 private:
  const ICaptainChestData& data_;
  ICaptainModelPool& captains_;
  IOpenChestFeedbackModel& feedback_;
  foundation::ReactiveProperty<std::optional<TutorialChestType>> available_;
};

}  // namespace captains
