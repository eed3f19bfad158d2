// How the rarities look and what they are called.
#pragma once

#include <string>

#include "captains/ChestInterfaces.h"
#include "foundation/EnumNames.h"
#include "panels/Interfaces.h"

namespace captains {

// Terms.
inline std::string NameTerm(CaptainRarity rarity) { return "CaptainRarity" + std::string(foundation::EnumName(rarity)); }
inline std::string ChoiceCardsTerm(CaptainRarity rarity) { return "CaptainChoiceCardsRarity" + std::string(foundation::EnumName(rarity)); }

inline panels::InlineSpriteTag GetInlineSprite(CaptainRarity rarity) {
  using enum panels::InlineSpriteTag;
  constexpr panels::InlineSpriteTag sprites[] = {CommonCards, RareCards, EpicCards, LegendaryCards};
  return sprites[static_cast<int>(rarity) - 1];
}

}  // namespace captains
