// Draws the contents of a chest: how many cards of each rarity, and for which captains.
#pragma once

#include <cstdint>
#include <vector>

#include "captains/ChestInterfaces.h"
#include "foundation/Forward.h"

namespace captains {

// A captain that can still take cards.
struct CaptainCollectible {
  int Identifier;
  CaptainRarity Rarity;
  std::int64_t RemainingParts;  // up to the highest level
};

// Returns each captain at most once, in any order; empty if no captain can take cards. Guaranteed cards, and at least one card for each
// drawn captain, may add up to a few more than the table says.
std::vector<CollectibleGain> GenerateCollectibles(const ICaptainChestData& data, int chestId,
                                                  const std::vector<CaptainCollectible>& upgradeable, foundation::IRandomProvider& random);

}  // namespace captains
