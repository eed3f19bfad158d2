#include "captains/Types.h"

#include <fmt/format.h>

#include "foundation/EnumNames.h"

namespace captains {

std::string GetPortrait(int captainId) { return fmt::format("captain_{}", captainId); }
std::string GetRarityName(CaptainRarity rarity) { return fmt::format("CaptainRarity{}", foundation::EnumName(rarity)); }

}  // namespace captains
