// Captains and where they help. The numbers are stored in savegames and tables: never change one.
#pragma once

#include <string>

namespace captains {

enum class CaptainRarity { Common = 1, Rare = 2, Epic = 3, Legendary = 4 };

// What a captain does for the assigned room or its station. CaptainEffectModel::ChangesIn defines the changes of each type.
enum class CaptainEffectType {
  AreaProcessingSpeedBoost = 1,
  GeneralProcessingSpeedBoost = 2,
  AreaItemCostReduction = 3,
  GeneralItemCostReduction = 4,
  AreaResolutionIncomeBoost = 5,
  GeneralResolutionIncomeBoost = 6,
  GeneralResolutionAndItemPassiveIncomeBoost = 7,
};

// The name of the captain's icon and of the captain's model.
std::string GetPortrait(int captainId);
std::string GetRarityName(CaptainRarity rarity);  // a term

}  // namespace captains
