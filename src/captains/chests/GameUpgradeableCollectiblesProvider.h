#pragma once

#include "captains/Interfaces.h"
#include "captains/chests/CollectibleGenerator.h"
#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"

namespace captains {

class GameUpgradeableCollectiblesProvider final : public foundation::Implements<IGameUpgradeableCollectiblesProvider> {
 public:
  GameUpgradeableCollectiblesProvider(ICaptainModelPool& captains, const ICaptainData& data) : captains_(captains), data_(data) {}

  std::vector<CaptainCollectible> AllUpgradeableCollectibles() const {
    std::vector<CaptainCollectible> upgradeable;
    for (const ICaptainModel* captain : captains_.Captains()) {
      if (captain->IsAtMaxLevel() || (data_.HasToBeBought(captain->Id()) && !captain->Owned().Value())) continue;
      upgradeable.push_back(
          {captain->Id(), captain->Rarity(), data_.GetCardAmountForMaxLevel(captain->Rarity()) - captain->CardsAmountTotal().Value()});
    }
    return upgradeable;
  }
  bool CanAnybodyTakeCards() const override { return !AllUpgradeableCollectibles().empty(); }

 private:
  ICaptainModelPool& captains_;
  const ICaptainData& data_;
};

}  // namespace captains
