// Wild cards: cards for a captain whom the player chooses, among those of their rarity.
//
//   SelectedRarity   opens the list of captains
//   SelectedCaptain  opens the panel that gives him the cards; without a rarity there is none
#pragma once

#include <optional>
#include <string>

#include "captains/ChestInterfaces.h"
#include "foundation/ReactiveProperty.h"
#include "items/Forward.h"

namespace captains {

class ICaptainModel;

std::string GetChoiceCardsName(CaptainRarity rarity);  // a term
std::string GetChoiceCardsIcon(CaptainRarity rarity);

class CaptainChoiceCardFeatureModel final {
 public:
  CaptainChoiceCardFeatureModel(items::IGameItemCollectionModel& items, foundation::IDisposer& disposer);

  foundation::ReactiveProperty<std::optional<CaptainRarity>>& SelectedRarity() { return selectedRarity_; }
  foundation::ReactiveProperty<ICaptainModel*>& SelectedCaptain() { return selectedCaptain_; }
  items::IGameItemModel& GetChoiceCardByRarity(CaptainRarity rarity);

  // As many as there are, and no more than he needs for his next level. Below 1 there is nothing to do.
  const foundation::ReactiveProperty<int>& CardsToApply() const { return cardsToApply_; }
  CollectibleGain ApplyChoiceCardsToCaptain();

 private:
  items::IGameItemCollectionModel& items_;
  foundation::ReactiveProperty<std::optional<CaptainRarity>> selectedRarity_;
  foundation::ReactiveProperty<ICaptainModel*> selectedCaptain_;
  foundation::ReactiveProperty<int> cardsToApply_;
};

}  // namespace captains
