// Captains and where they help. The numbers are stored in savegames and tables: never change one.
#pragma once

namespace captains {

enum class CaptainRarity { Common = 1, Rare = 2, Epic = 3, Legendary = 4 };

// What a captain does for the room that he is assigned to. The types for any room name none.
enum class CaptainEffectType {
  AreaProcessingSpeedBoost = 1,
  GeneralProcessingSpeedBoost = 2,
  AreaItemCostReduction = 3,
  GeneralItemCostReduction = 4,
  AreaResolutionIncomeBoost = 5,
  GeneralResolutionIncomeBoost = 6,
  GeneralResolutionAndItemPassiveIncomeBoost = 7,
};

}  // namespace captains
