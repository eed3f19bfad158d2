#include "captains/chests/CollectibleGenerator.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <map>
#include <stdexcept>

#include "foundation/EnumNames.h"
#include "foundation/Random.h"

namespace captains {
namespace {

struct Share {
  std::vector<int> Captains;  // those that can take its cards
  std::int64_t RemainingParts = 0;
  std::int64_t Parts = 0;  // in this chest
  int Different = 0;       // number of captains that get them
  bool Excluded = false;   // a card was drawn that no captain could take
};
using Shares = std::map<CaptainRarity, Share>;  // all rarities

Share& GetRandomRarity(Shares& shares, const std::vector<CaptainCollectibleRarityCondition>& conditions,
                       foundation::IRandomProvider& random) {
  int least = std::numeric_limits<int>::max(), most = std::numeric_limits<int>::min();
  for (const auto& condition : conditions) {
    if (shares.at(condition.Rarity).Excluded) continue;
    least = std::min(least, condition.RangeMin);
    most = std::max(most, condition.RangeMax);
  }
  if (least > most) throw std::runtime_error("No valid rarity was found for.");
  const int value = random.Range(least, most + 1);
  const auto drawn = std::ranges::find_if(conditions, [value](const auto& one) { return one.RangeMin <= value && value <= one.RangeMax; });
  if (drawn == conditions.end())
    throw std::runtime_error(fmt::format("No loot was found in range for random value. randomValue: {}", value));

  // A rarity that can't take more cards passes them to the next lower one, or else to the next higher one.
  const auto above = shares.upper_bound(drawn->Rarity);
  const auto isOpen = [](const auto& share) { return !share.second.Excluded; };
  const auto lower = std::find_if(std::make_reverse_iterator(above), shares.rend(), isOpen);
  return lower != shares.rend() ? lower->second : std::find_if(above, shares.end(), isOpen)->second;
}

void GetCollectiblesPerRarity(Shares& shares, int partsInChest, const std::vector<CaptainCollectibleRarityCondition>& conditions,
                              foundation::IRandomProvider& random) {
  std::int64_t remaining = 0;
  for (const auto& [rarity, share] : shares) remaining += share.RemainingParts;
  if (remaining <= partsInChest) {
    for (auto& [rarity, share] : shares) share.Parts = share.RemainingParts;
    return;
  }
  std::int64_t budget = partsInChest;
  for (const auto& condition : conditions) {
    Share& share = shares.at(condition.Rarity);
    share.Parts = std::min<std::int64_t>(condition.MinAmount, share.RemainingParts);
    budget -= share.Parts;
  }
  while (budget > 0) {
    Share& share = GetRandomRarity(shares, conditions, random);
    if (share.Parts < share.RemainingParts) {
      ++share.Parts;
      --budget;
    } else {
      share.Excluded = true;
    }
  }
}

// Rarities with few cards come first, so that a single legendary card still gets a captain.
void GetUniqueCollectiblesPerRarity(Shares& shares, int partsInChest, int differentParts) {
  std::vector<Share*> ascending;
  for (auto& [rarity, share] : shares) ascending.push_back(&share);
  std::ranges::stable_sort(ascending, {}, &Share::Parts);
  int budget = differentParts;
  for (Share* share : ascending) {
    const float part = static_cast<float>(share->Parts) / static_cast<float>(partsInChest);
    const int wanted = static_cast<int>(std::ceil(part * static_cast<float>(differentParts)));
    share->Different = std::min({wanted, static_cast<int>(share->Captains.size()), budget});
    budget -= share->Different;
  }
}

std::vector<CollectibleGain> GetAwardedCollectibles(Shares& shares, foundation::IRandomProvider& random) {
  std::vector<CollectibleGain> gains;
  std::int64_t left = 0;
  std::size_t lowest = 0;  // number of gains of the lowest rarity that has any
  const auto addToOneOf = [&](std::size_t first, std::size_t end) {
    ++gains[static_cast<std::size_t>(random.Range(static_cast<int>(first), static_cast<int>(end)))].AmountParts;
  };
  for (auto& [rarity, share] : shares) {
    left += share.Parts;
    if (share.Parts <= 0 || share.Different <= 0) continue;
    const std::size_t first = gains.size();
    random.Shuffle(share.Captains);
    for (int i = 0; i < share.Different; ++i) gains.push_back({share.Captains[static_cast<std::size_t>(i)], 1});
    for (std::int64_t i = share.Different; i < share.Parts; ++i) addToOneOf(first, gains.size());
    left -= std::max<std::int64_t>(share.Parts, share.Different);
    if (!lowest) lowest = gains.size();
  }
  if (left > 0 && gains.empty()) throw std::runtime_error("No captain can take the cards of a chest");
  for (; left > 0; --left) addToOneOf(0, lowest);
  random.Shuffle(gains);
  return gains;
}

}  // namespace

std::vector<CollectibleGain> GenerateCollectibles(const ICaptainChestData& data, int chestId,
                                                  const std::vector<CaptainCollectible>& upgradeable, foundation::IRandomProvider& random) {
  Shares shares;
  for (const CaptainRarity rarity : foundation::EnumValues<CaptainRarity>()) shares[rarity];
  for (const CaptainCollectible& captain : upgradeable) {
    Share& share = shares.at(captain.Rarity);
    share.Captains.push_back(captain.Identifier);
    share.RemainingParts += captain.RemainingParts;
  }
  const int partsInChest = data.GetPartsInChest(chestId);
  GetCollectiblesPerRarity(shares, partsInChest, data.GetRollConditions(chestId), random);
  GetUniqueCollectiblesPerRarity(shares, partsInChest, data.GetDifferentPartAmount(chestId));
  return GetAwardedCollectibles(shares, random);
}

}  // namespace captains
