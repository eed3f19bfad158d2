#include "captains/chests/ChestVisualResourcesProvider.h"

#include <fmt/format.h>

#include "captains/Interfaces.h"
#include "engine/ui/Label.h"
#include "foundation/EnumNames.h"
#include "foundation/Find.h"
#include "foundation/Localization.h"
#include "panels/Interfaces.h"

namespace captains {

using panels::InlineSpriteTag;

void SetLook(engine::Element& element, std::string_view look) {
  for (const std::string_view one : {"rare", "epic", "legendary", "mega", "cyan"}) element.SetState(one, one == look);
}

const char* GetRarityLook(CaptainRarity rarity) {
  switch (rarity) {
    case CaptainRarity::Rare:
      return "rare";
    case CaptainRarity::Epic:
      return "epic";
    case CaptainRarity::Legendary:
      return "legendary";
    default:
      return "";
  }
}

const ChestSettings& ChestsConfig::GetChestSettings(int chestId) const {
  return foundation::FindOrThrow(Chests, chestId, &ChestSettings::ChestId, "Could not find Settings for chest Id: {}");
}

ChestContentDescription ChestVisualResourcesProvider::GetChestDescription(int chestId) const {
  ChestContentDescription description{0, {}};
  for (const CaptainRarity rarity : foundation::EnumValues<CaptainRarity>()) description.GuaranteedCardsPerRarity[rarity] = 0;
  if (chestId == TutorialChestId) {
    for (const CardReward& reward : data_.GetTutorialChestRewards(TutorialChestType::InitialTutorialChest)) {
      description.TotalCards += reward.Amount;
      description.GuaranteedCardsPerRarity[captains_.GetRarity(reward.CaptainId)] += reward.Amount;
    }
    return description;
  }
  description.TotalCards = data_.GetPartsInChest(chestId);
  for (const auto& condition : data_.GetRollConditions(chestId))
    description.GuaranteedCardsPerRarity[condition.Rarity] = condition.MinAmount;
  return description;
}

void ChestVisualResourcesProvider::ShowChest(foundation::IDisposer& open, engine::Element& panel, int chestId) const {
  const ChestSettings& settings = config_.GetChestSettings(chestId);
  SetLook(panel, settings.Look);
  panel.Get<engine::Label>("name").SetText(open, texts_.ObserveText(settings.LongName));

  const ChestContentDescription description = GetChestDescription(chestId);
  panel.Get<engine::Label>("total").SetText(open, texts_.ObserveText("ChestBundleContainsX", description.TotalCards));
  const auto showGuarantee = [&](CaptainRarity rarity, InlineSpriteTag icon, const char* group, const char* label) {
    const int cards = description.GuaranteedCardsPerRarity.at(rarity);
    panel.Get(group).SetVisible(cards > 0);
    panel.Get<engine::Label>(label).SetText(fmt::format("{} {}", panels::InLineSprite(icon), cards));
  };
  showGuarantee(CaptainRarity::Rare, InlineSpriteTag::RareCards, "rare_group", "rare");
  showGuarantee(CaptainRarity::Epic, InlineSpriteTag::EpicCards, "epic_group", "epic");
}

}  // namespace captains
