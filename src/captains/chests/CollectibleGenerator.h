// Decides what a chest holds: how many cards of each rarity, for how many captains, and for whom.
#pragma once

#include <cstdint>
#include <vector>

#include "captains/ChestInterfaces.h"
#include "foundation/Forward.h"

namespace captains {

// A captain who can still take cards.
struct CaptainCollectible {
  int Identifier;
  CaptainRarity Rarity;
  std::int64_t RemainingParts;  // up to the highest level
};

// Each captain at most once, in any order; empty when nobody can take cards. Certain cards, and one for each captain who was
// drawn, may make it a little fuller than the table says.
std::vector<CollectibleGain> GenerateCollectibles(const ICaptainChestData& data, int chestId,
                                                  const std::vector<CaptainCollectible>& upgradeable, foundation::IRandomProvider& random);

}  // namespace captains
