#include "captains/wildcards/CaptainChoiceCardInfoPanel.h"

#include <fmt/format.h>

#include "captains/CaptainData.h"
#include "items/Interfaces.h"
#include "panels/Interfaces.h"

namespace captains {

using engine::Button;
using engine::Image;
using engine::Label;

void CaptainChoiceCardInfoPanelController::ShowTiles(foundation::IDisposer& owner, engine::Element& grid) {
  engine::ShowRows<Button>(owner, Interface(), grid, "wild_card", config_.AvailableChoiceCards, [this](Button& tile, CaptainRarity rarity) {
    const items::IGameItemModel& cards = model_.GetChoiceCardByRarity(rarity);
    ShowRarity(tile, rarity);
    tile.Get<Image>("icon").SetIcon(GetChoiceCardsIcon(rarity));
    tile.Get<Label>("amount").SetText(tile, cards.Amount().Select([](double amount) { return fmt::format("{}x", amount); }));
    cards.HasAny().Subscribe(tile, [&tile](bool any) { tile.SetState("locked", !any); });
    tile.OnButtonClicked().Subscribe(tile, [this, rarity] {
      rarity_ = rarity;
      Open();
    });
  });
}

void CaptainChoiceCardInfoPanelController::InitializeView() {
  auto& use = View().Get<Button>("use");
  use.OnButtonClicked().Subscribe(Disposer(), [this] {
    Close(false);
    model_.SelectedRarity().Set(rarity_);
  });
  use.OnButtonClickedNonInteractable().Subscribe(Disposer(), [this] {
    banner_.ShowBanner([&texts = LocalizationService(), cards = GetChoiceCardsName(rarity_)] {
      return texts.Format("NoCaptainChoiceCards", texts.GetTranslation(cards));
    });
  });
}

void CaptainChoiceCardInfoPanelController::ShowContent(foundation::IDisposer& open) {
  const foundation::ILocalizationService& texts = LocalizationService();
  CaptainChoiceCardInfoPanelView& view = View();
  const items::IGameItemModel& cards = model_.GetChoiceCardByRarity(rarity_);
  ShowRarity(view.Canvas(), rarity_);
  view.Get<Label>("rarity").SetText(open, texts.ObserveText(GetRarityName(rarity_)));
  for (const char* image : {"card", "card_small"}) view.Get<Image>(image).SetIcon(GetChoiceCardsIcon(rarity_));
  view.Get<Label>("amount").SetText(open, UpdateOnCurrentLanguage(cards.Amount(), texts).Select([&texts](double amount) {
    return texts.CurrentCulture().FormatGrouped(amount);
  }));
  cards.HasAny().Subscribe(open, [&use = view.Get<Button>("use")](bool any) { use.SetInteractable(any); });
}

}  // namespace captains
