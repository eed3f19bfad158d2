#include "captains/collection/CaptainCard.h"

#include <fmt/format.h>

#include "captains/ChestInterfaces.h"
#include "engine/ui/Widgets.h"
#include "foundation/Localization.h"
#include "foundation/Text.h"

namespace captains {

using engine::Label;

void ShowRarity(engine::Element& element, CaptainRarity rarity) { SetLook(element, GetRarityLook(rarity)); }

void ShowFace(engine::Element& element, const ICaptainModel& captain, foundation::IDisposer& owner) {
  ShowRarity(element, captain.Rarity());
  element.Get<engine::Image>("portrait").SetIcon(GetPortrait(captain.Id()));
  element.Get<Label>("level").SetText(owner, captain.Level().Select([](int level) { return std::to_string(level); }));
}

void ShowCaptainCard(engine::Element& card, ICaptainModel& captain, const ICaptainEffectsVisualResourcesProvider& effects,
                     const foundation::ILocalizationService& texts, foundation::IDisposer& owner) {
  ShowFace(card, captain, owner);
  card.Get<engine::Image>("area").SetIcon(effects.GetMainEffectIcon(captain.Effect()));
  card.Get<Label>("name").SetText(captain.Name());
  captain.Owned().Subscribe(owner, [&card](bool owned) { card.SetState("locked", !owned); });
  captain.Level().Subscribe(owner, [&card, &captain] { card.SetState("max", captain.IsAtMaxLevel()); });

  const auto cards = CombineLatest(captain.CardsAmount(), captain.CardsRequiredForNextLevel());
  cards.Subscribe(owner, [&bar = card.Get<engine::Slider>("progress")](std::int64_t has, std::int64_t needs) {
    bar.SetValue(needs == 0 ? 1 : static_cast<float>(has) / static_cast<float>(needs));
  });
  card.Get<Label>("amount").SetText(owner, UpdateOnCurrentLanguage(cards, texts).Select([&texts](const auto& amounts) {
    return amounts.second == 0 ? foundation::ToUpper(texts.GetTranslation("Max")) : fmt::format("{} / {}", amounts.first, amounts.second);
  }));
}

void ShowFaceWithEffect(engine::Element& face, ICaptainModel& captain, const ICaptainEffectsVisualResourcesProvider& effects,
                        foundation::IDisposer& owner) {
  ShowFace(face, captain, owner);
  face.Get<engine::Image>("effect").SetIcon(effects.GetAffectedStatIcon(captain.Effect()));
}

}  // namespace captains
