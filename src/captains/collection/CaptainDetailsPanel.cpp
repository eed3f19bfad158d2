#include "captains/collection/CaptainDetailsPanel.h"

#include "captains/collection/CaptainCard.h"

namespace captains {

using engine::Label;
using foundation::MinifyFormat;

void CaptainDetailsPanelController::ShowContent(foundation::IDisposer& open) {
  const foundation::ILocalizationService& texts = LocalizationService();
  ICaptainModel& captain = *captain_;
  ShowRarity(View().Canvas(), captain.Rarity());
  engine::Element& card = View().Get("card");
  ShowCaptainCard(card, captain, effects_, texts, open);

  engine::Element& description = View().Get("description_block");
  description.Get<Label>("name").SetText(captain.Name());
  description.Get<Label>("rarity").SetText(open, texts.ObserveText(GetRarityName(captain.Rarity())));
  description.Get<engine::Image>("effect_icon").SetIcon(effects_.GetMainEffectIcon(captain.Effect()));
  description.Get<Label>("description")
      .SetText(open, UpdateOnCurrentLanguage(captain.Effect().BonusFactor(), texts).Select([this, &captain] {
        return effects_.GetCurrentEffectDescription(captain.Effect());
      }));

  const auto show = [&](const char* stat, const foundation::IObservable<std::string>& value) {
    View().Get("stats").Get(stat).Get<Label>("value").SetText(open, value);
  };
  const auto percent = [](double share) { return foundation::MinifyPercentage(share) + "%"; };
  show("Strength", captain.Strength().Select(MinifyFormat));
  show("Damage", captain.BaseDamagePerSecond().Select(MinifyFormat));
  show("AttackRate", CombineLatest(captain.AttackRate(), texts.ObserveText("SecondsShort"),
                                   [](double rate, const std::string& second) { return MinifyFormat(rate) + "/" + second; }));
  show("CritChance", captain.CriticalHitChance().Select(percent));
  show("CritDamage", foundation::Observable<std::string>::Return(percent(captain.CriticalHitMultiplier())));
}

}  // namespace captains
