#include "captains/chests/CardAnimationData.h"

#include <algorithm>

#include "captains/Interfaces.h"

namespace captains {

CardAnimationData GetAnimationData(const ICaptainData& data, const CardsReceivedSnapshot& cards) {
  const CaptainRarity rarity = data.GetRarity(cards.Gains.Identifier);
  const int before = static_cast<int>(cards.TotalOwnedCardsAmount) - cards.Gains.AmountParts;
  const int initialLevel = data.GetCaptainLevel(before, rarity);
  CardAnimationData animation{initialLevel, cards.Level, cards.Level == data.GetMaxLevel(), {}};
  int atStart = std::max(0, before - data.GetRequiredCardAmountForLevel(initialLevel, rarity));
  int remaining = cards.Gains.AmountParts;
  for (int level = initialLevel; level <= cards.Level && level < data.GetMaxLevel(); ++level) {
    const int needed = data.GetRequiredCardAmountForNextLevel(level, rarity) - data.GetRequiredCardAmountForLevel(level, rarity);
    const int gained = std::min(needed - atStart, remaining);
    animation.AnimationSteps.push_back({level, atStart, gained, needed});
    remaining -= gained;
    atStart = 0;
  }
  return animation;
}

}  // namespace captains
