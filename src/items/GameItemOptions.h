// Developer options that give any item.
#pragma once

#include "debug/Interfaces.h"
#include "foundation/Context.h"
#include "items/Interfaces.h"

namespace items {

class GameItemOptions final : public foundation::Implements<debug::IOptions> {
 public:
  GameItemOptions(const IGameItemData& data, IGameItemProcessorFacade& processors, IPendingInstantCashGameItemModel& pendingCash)
      : data_(data), processors_(processors), pendingCash_(pendingCash), gameItemId_(data.ItemIds().front()) {}

  std::vector<debug::Option> Options() override {
    constexpr const char* category = "Game Items";
    return {
        {category, "Game item", debug::OneOf(gameItemId_, data_.ItemIds())},
        {category, "Type", debug::Text{[this] { return std::string(foundation::EnumName(Reward().GameItemType)); }, nullptr}},
        {category, "Subtype", debug::Number{[this] { return Reward().SubType; }, nullptr}},
        {category, "Amount", debug::NumberOf(amount_, 0, 10'000)},  // limited, because chests open one by one
        {category, "Obtain items", debug::Action{[this] { Obtain(); }}},
    };
  }

 private:
  RewardItem Reward() const { return data_.CreateRewardItem(gameItemId_, amount_); }
  void Obtain() {
    const RewardItem reward = Reward();
    // In the shop, this amount depends on the city's income.
    if (reward.GameItemType == GameItemType::InstantCash) pendingCash_.AddPendingInstantCashForRewardItem(reward, amount_);
    processors_.Process({reward});
  }

  const IGameItemData& data_;
  IGameItemProcessorFacade& processors_;
  IPendingInstantCashGameItemModel& pendingCash_;
  int gameItemId_;
  double amount_ = 1;
};

}  // namespace items
