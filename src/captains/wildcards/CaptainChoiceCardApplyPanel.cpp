#include "captains/wildcards/CaptainChoiceCardApplyPanel.h"

#include "captains/chests/OpenChestFeedbackModel.h"
#include "captains/collection/CaptainCard.h"
#include "items/Interfaces.h"

namespace captains {

using engine::Button;
using engine::Label;

CaptainChoiceCardApplyPanelController::CaptainChoiceCardApplyPanelController(
    const panels::PanelControllerDependencies& panels, foundation::IDisposer& disposer, CaptainChoiceCardFeatureModel& model,
    ICaptainModelPool& captains, const ICaptainEffectsVisualResourcesProvider& effects, IOpenChestFeedbackModel& feedback,
    IChestCardFeedbackModel& cardFeedback)
    : PanelController(panels, disposer, panels::PanelOpenStrategy::OpenOnTop),
      model_(model),
      captains_(captains),
      effects_(effects),
      feedback_(feedback),
      cardFeedback_(cardFeedback),
      showing_(disposer) {
  model.SelectedCaptain().Subscribe(disposer, [this](ICaptainModel* captain) {
    if (captain) Open();
  });
}

void CaptainChoiceCardApplyPanelController::InitializeView() {
  View().OnPanelClosed().Subscribe(Disposer(), [this] { model_.SelectedCaptain().Set(nullptr); });
  View().Get<Button>("apply").OnButtonClicked().Subscribe(Disposer(), [this] { OnApplyClicked(); });
}

void CaptainChoiceCardApplyPanelController::ShowContent(foundation::IDisposer& open) {
  const foundation::ILocalizationService& texts = LocalizationService();
  CaptainChoiceCardApplyPanelView& view = View();
  ICaptainModel& captain = *model_.SelectedCaptain().Value();
  const CaptainRarity rarity = captain.Rarity();
  ShowRarity(view.Canvas(), rarity);
  ShowCaptainCard(view.Get("card"), captain, effects_, texts, open);
  view.Get<Label>("title").SetText(captain.Name());
  view.Get<Label>("rarity").SetText(open, texts.ObserveText(GetRarityName(rarity)));

  auto& apply = view.Get<Button>("apply");
  apply.Get<engine::Image>("icon").SetIcon(GetChoiceCardsIcon(rarity));
  apply.Get<Label>("label").SetText(open, UpdateOnCurrentLanguage(model_.CardsToApply(), texts).Select([&texts](int cards) {
    return texts.CurrentCulture().FormatGrouped(cards);
  }));
  CombineLatest(model_.CardsToApply(), captain.Level()).Subscribe(open, [&apply, &captain](int cards, int) {
    apply.SetInteractable(cards >= 1 && !captain.IsAtMaxLevel());
  });
  const std::string name = GetChoiceCardsName(rarity);
  view.Get<Label>("description").SetText(open, captain.Level().SelectLatest([this, &texts, &captain, name] {
    if (captain.IsAtMaxLevel()) return texts.ObserveText("MaxLevel");
    return texts.ObserveText("CaptainChoiceCardsApplyPanelDescription", model_.CardsToApply(), texts.ObserveText(name));
  }));
}

void CaptainChoiceCardApplyPanelController::OnApplyClicked() {
  ICaptainModel* const captain = model_.SelectedCaptain().Value();
  if (!captain) return;
  const CollectibleGain gain = model_.ApplyChoiceCardsToCaptain();
  Close(false);
  showing_.Reset();
  // Afterwards the player can choose again, unless no cards are left or the captain is at the highest level.
  const auto isOver = [this, captain] {
    const std::optional<CaptainRarity> rarity = model_.SelectedRarity().Value();
    return rarity && (!model_.GetChoiceCardByRarity(*rarity).HasAny().Value() || captain->IsAtMaxLevel());
  };
  feedback_.OnFeedbackComplete().Where(isOver).First().Subscribe(showing_, [this] { model_.SelectedRarity().Set({}); });
  cardFeedback_.ShowCardFeedback({{CreateCardsReceivedSnapshot(captains_, gain)}});
}

}  // namespace captains
