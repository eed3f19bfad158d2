// Wild cards: the player chooses which captain of their rarity gets them.
//
//   SelectedRarity   opens the list of captains
//   SelectedCaptain  opens the panel that gives the captain the cards; null without a rarity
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

  // All cards of the rarity, but no more than the captain needs for the next level. Below 1 no card can be given.
  const foundation::ReactiveProperty<int>& CardsToApply() const { return cardsToApply_; }
  CollectibleGain ApplyChoiceCardsToCaptain();

 private:
  items::IGameItemCollectionModel& items_;
  foundation::ReactiveProperty<std::optional<CaptainRarity>> selectedRarity_;
  foundation::ReactiveProperty<ICaptainModel*> selectedCaptain_;
  foundation::ReactiveProperty<int> cardsToApply_;
};

}  // namespace captains
