// Captains and where they help. The numbers are stored in savegames and tables: never change one.
#pragma once

#include <list>
#include <string>

#include "city/Types.h"
#include "station/Types.h"

namespace captains {

enum class CaptainRarity { Common = 1, Rare = 2, Epic = 3, Legendary = 4 };

// What a captain does for the assigned room. The types for any room name none.
enum class CaptainEffectType {
  AreaProcessingSpeedBoost = 1,
  GeneralProcessingSpeedBoost = 2,
  AreaItemCostReduction = 3,
  GeneralItemCostReduction = 4,
  AreaResolutionIncomeBoost = 5,
  GeneralResolutionIncomeBoost = 6,
  GeneralResolutionAndItemPassiveIncomeBoost = 7,
};

// His portrait among the icons, and his model.
std::string GetPortrait(int captainId);
std::string GetRarityName(CaptainRarity rarity);  // a term

struct CaptainAssignmentSavegame {
  int CaptainId = 0;
  city::CityId CityId = city::CityId::IdleCity;
  station::AreaId AreaId;
  static void Fields(auto& record, auto&& field) {
    field("CaptainId", record.CaptainId);
    field("CityId", record.CityId);
    field("AreaId", record.AreaId);
  }
};

// The assignments of all cities, oldest first.
struct CaptainAssignmentPoolSavegame {
  std::list<CaptainAssignmentSavegame> Assignments;
  static void Fields(auto& record, auto&& field) { field("Assignments", record.Assignments); }
};

}  // namespace captains
