#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include "captains/Types.h"
#include "events/Interfaces.h"
#include "station/Types.h"
#include "tables/GlobalSheetRules.h"

namespace tables {
namespace {

using captains::CaptainEffectType;
using station::AreaType;

constexpr int AnyRoom = -1;
constexpr int PlacesInBattle = 5;

bool IsRoom(int value, AreaType room) { return value == static_cast<int>(room); }

bool RoomFitsSkill(const captains::CaptainSummaryRow& row) {
  const int room = row.Skill1AreaID;
  switch (static_cast<CaptainEffectType>(row.Skill1ID)) {
    case CaptainEffectType::AreaProcessingSpeedBoost:
      return room >= 0 && room <= 7 && !IsRoom(room, AreaType::Waiting);
    case CaptainEffectType::AreaResolutionIncomeBoost:
      return IsRoom(room, AreaType::Garage) || IsRoom(room, AreaType::MedicalGarage);
    case CaptainEffectType::AreaItemCostReduction:
    case CaptainEffectType::GeneralResolutionAndItemPassiveIncomeBoost:
      return room >= 0 && room <= 8;
    default:
      return room == AnyRoom;
  }
}

bool IsEffect(int skill, float effect) {
  const auto type = static_cast<CaptainEffectType>(skill);
  const bool lowersPrices = type == CaptainEffectType::AreaItemCostReduction || type == CaptainEffectType::GeneralItemCostReduction;
  return lowersPrices ? effect > -1 && effect < 0 : effect > 0;
}

int CardsOf(const captains::CardsToLevelRow& row, int rarity) {
  const int amounts[] = {row.CommonAmount, row.RareAmount, row.EpicAmount, row.LegendaryAmount};
  return rarity >= 1 && rarity <= 4 ? amounts[rarity - 1] : 0;
}

void CheckSummary(const GlobalSheets& sheets, SheetFaults& faults) {
  std::set<int> ids;
  std::set<std::pair<int, int>> skillLevels;
  for (const auto& row : sheets.SkillToLevel.Rows) skillLevels.emplace(row.SkillID, row.Level);
  const auto hasAllLevels = [&](int skill) {
    return std::ranges::all_of(sheets.CardsToLevel.Rows, [&](const auto& row) { return skillLevels.contains({skill, row.Level}); });
  };
  bool waitingRoomIsServed = false;
  faults.ForEach(sheets.CaptainSummary, [&](const captains::CaptainSummaryRow& row, auto&& require) {
    require(ids.insert(row.CaptainID).second, "CaptainID", "occurs twice");
    require(row.RarityID >= 1 && row.RarityID <= 4, "RarityID", "must be 1 to 4");
    require(row.Skill1ID >= 1 && row.Skill1ID <= 7, "Skill1ID", "must be 1 to 7");
    require(hasAllLevels(row.Skill1ID), "Skill1ID", "SkillToLevel lacks a level of it");
    require(RoomFitsSkill(row), "Skill1AreaID", "does not fit the skill");
    require(row.CaptainID != items::FirstCaptain || row.Skill1AreaID == AnyRoom || IsRoom(row.Skill1AreaID, AreaType::Garage),
            "Skill1AreaID", "captain 1 must fit the garage");
    require(row.CaptainID != events::SeasonCaptain || row.Skill1AreaID != AnyRoom, "Skill1AreaID",
            "the captain of the season needs a room");
    waitingRoomIsServed |= IsRoom(row.Skill1AreaID, AreaType::Waiting) && !row.HasToBeBought;
  });
  faults.Require(ids.contains(items::FirstCaptain) && ids.contains(events::SeasonCaptain), sheets.CaptainSummary,
                 "captains 1 and 17 must exist");
  faults.Require(waitingRoomIsServed, sheets.CaptainSummary, "a captain from the chests must help in the waiting room");
}

void CheckLevels(const GlobalSheets& sheets, SheetFaults& faults) {
  int level = 0;
  captains::CardsToLevelRow above{};
  faults.ForEach(sheets.CardsToLevel, [&](const captains::CardsToLevelRow& row, auto&& require) {
    require(row.Level == ++level, "Level", "must count up from 1");
    require(row.CommonAmount > above.CommonAmount, "CommonAmount", "must be more than above");
    require(row.RareAmount > above.RareAmount, "RareAmount", "must be more than above");
    require(row.EpicAmount > above.EpicAmount, "EpicAmount", "must be more than above");
    require(row.LegendaryAmount > above.LegendaryAmount, "LegendaryAmount", "must be more than above");
    above = row;
  });

  std::set<std::pair<int, int>> skills;
  faults.ForEach(sheets.SkillToLevel, [&](const captains::SkillToLevelRow& row, auto&& require) {
    constexpr std::string_view rule = "must be above 0, or between -1 and 0 for lower prices";
    require(skills.emplace(row.SkillID, row.Level).second, "Level", "occurs twice for the skill");
    require(IsEffect(row.SkillID, row.CommonSkillEffect), "CommonSkillEffect", rule);
    require(IsEffect(row.SkillID, row.RareSkillEffect), "RareSkillEffect", rule);
    require(IsEffect(row.SkillID, row.EpicSkillEffect), "EpicSkillEffect", rule);
    require(IsEffect(row.SkillID, row.LegendarySkillEffect), "LegendarySkillEffect", rule);
  });

  std::set<std::pair<int, int>> damages;
  faults.ForEach(sheets.DamageToLevel, [&](const captains::DamageToLevelRow& row, auto&& require) {
    require(row.Rarity >= 1 && row.Rarity <= 4, "Rarity", "must be 1 to 4");
    require(row.Level >= 1 && row.Level <= level, "Level", "CardsToLevel has no such level");
    require(damages.emplace(row.Rarity, row.Level).second, "Level", "occurs twice for the rarity");
    require(row.Damage > 0, "Damage", "must be above 0");
    require(row.AttackRate > 0, "AttackRate", "must be above 0");
    require(row.CritChance >= 0 && row.CritChance <= 1, "CritChance", "must be 0 to 1");
  });
  faults.Require(static_cast<int>(damages.size()) == 4 * level, sheets.DamageToLevel,
                 "must hold every level of CardsToLevel for every rarity");
}

void CheckChests(const GlobalSheets& sheets, SheetFaults& faults) {
  std::map<int, int> parts;  // by chest, without the certain ones
  faults.ForEach(sheets.CaptainPartsChests, [&](const captains::CaptainPartsChestsRow& row, auto&& require) {
    require(row.ChestID > 0, "ChestID", "must be above 0");
    require(parts.emplace(row.ChestID, row.PartsInChest).second, "ChestID", "occurs twice");
    require(row.PartsInChest > 0, "PartsInChest", "must be above 0");
    require(row.DifferentPartsAmount > 0, "DifferentPartsAmount", "must be above 0");
    require(row.GemCost > 0, "GemCost", "must be above 0");
    require(row.UnlockTime > 0, "UnlockTime", "must be above 0");
  });

  std::map<int, int> rarities;  // rows found so far, by chest
  std::map<int, int> lastRoll;
  faults.ForEach(sheets.CaptainPartsLootTables, [&](const captains::CaptainPartsLootTablesRow& row, auto&& require) {
    require(parts.contains(row.ChestID), "ChestID", "CaptainPartsChests has no such chest");
    require(row.RarityID == ++rarities[row.ChestID], "RarityID", "must count up from 1 for each chest");
    require(row.MinAmount >= 0, "MinAmount", "must not be below 0");
    require((parts[row.ChestID] -= row.MinAmount) >= 0, "MinAmount", "guarantees more cards than the chest holds");
    require(row.RarityID == 1 || row.MinRoll == lastRoll[row.ChestID] + 1, "MinRoll", "must follow the MaxRoll above");
    require(row.MaxRoll >= row.MinRoll, "MaxRoll", "must not be below MinRoll");
    lastRoll[row.ChestID] = row.MaxRoll;
  });
  // If a rarity is missing, a chest can't be opened once all captains of the other rarities have reached the top level.
  faults.ForEach(sheets.CaptainPartsChests, [&](const captains::CaptainPartsChestsRow& row, auto&& require) {
    require(rarities[row.ChestID] == 4, "ChestID", "CaptainPartsLootTables must have a row for each of the four rarities");
  });
}

// The first tutorials need captain 1: the tutorial's chest must hold the cards, and the captain must win the first fire alone.
void CheckLessons(const GlobalSheets& sheets, SheetFaults& faults) {
  const auto captain = std::ranges::find(sheets.CaptainSummary.Rows, items::FirstCaptain, &captains::CaptainSummaryRow::CaptainID);
  const int rarity = captain == sheets.CaptainSummary.Rows.end() ? 0 : captain->RarityID;
  int cards = 0;
  faults.ForEach(sheets.TutorialChests, [&](const captains::TutorialChestsRow& row, auto&& require) {
    const auto& all = sheets.CaptainSummary.Rows;
    require(std::ranges::find(all, row.CaptainID, &captains::CaptainSummaryRow::CaptainID) != all.end(), "CaptainID", "is no captain");
    require(row.Amount > 0, "Amount", "must be above 0");
    if (row.ChestNo == 1 && row.CaptainID == items::FirstCaptain) cards += row.Amount;
  });
  int level = 0;
  for (const auto& row : sheets.CardsToLevel.Rows) {
    if (CardsOf(row, rarity) <= cards) level = row.Level;
  }
  faults.Require(level > 0, sheets.TutorialChests, "chest 1 must hold the cards for level 1 of captain 1");

  double damage = 0;
  for (const auto& row : sheets.DamageToLevel.Rows) {
    if (row.Rarity == rarity && row.Level == level) damage = static_cast<double>(row.Damage) * row.AttackRate;
  }
  faults.ForEach(sheets.FireEmergencySummary, [&](const emergencies::FireEmergencySummaryRow& row, auto&& require) {
    if (row.MedalCount != 0 || row.Level != 1) return;
    require(damage * std::floor(row.MaximumDurationInSeconds) >= row.FireHP, "FireHP",
            "is too much for captain 1 alone, fresh from the tutorial's chest");
    const auto& chests = sheets.CaptainPartsChests.Rows;
    const auto chest = std::ranges::find(chests, row.RewardChestID, &captains::CaptainPartsChestsRow::ChestID);
    require(chest == chests.end() || std::fmod(chest->GemCost, 2) == 0, "RewardChestID", "the GemCost of the first chest must be even");
  });
}

void CheckFires(const GlobalSheets& sheets, SheetFaults& faults) {
  std::set<int> chests;
  for (const auto& row : sheets.CaptainPartsChests.Rows) chests.insert(row.ChestID);
  int lastLevel = 0;
  for (const auto& row : sheets.FireEmergencySummary.Rows) lastLevel = std::max(lastLevel, row.Level);
  emergencies::FireEmergencySummaryRow above{-1, lastLevel, 0, 0, 0, 0};
  faults.ForEach(sheets.FireEmergencySummary, [&](const emergencies::FireEmergencySummaryRow& row, auto&& require) {
    const bool isNewDay = above.Level == lastLevel;
    require(row.MedalCount == above.MedalCount + (isNewDay ? 1 : 0), "MedalCount", "must count up from 0, each with the same levels");
    require(row.Level == (isNewDay ? 1 : above.Level + 1), "Level", "must count up from 1, the same for every MedalCount");
    require(row.MaximumCaptains >= (isNewDay ? 1 : above.MaximumCaptains), "MaximumCaptains", "must not fall within a day");
    require(row.MaximumCaptains <= PlacesInBattle, "MaximumCaptains", "is more than the scene has places for");
    require(row.FireHP > 0, "FireHP", "must be above 0");
    require(row.MaximumDurationInSeconds >= 1, "MaximumDurationInSeconds", "must be at least 1");
    require(chests.contains(row.RewardChestID), "RewardChestID", "CaptainPartsChests has no such chest");
    above = row;
  });
  faults.Require(lastLevel > 0 && above.Level == lastLevel, sheets.FireEmergencySummary, "every MedalCount must have the same levels");
}

}  // namespace

void CheckCaptains(const GlobalSheets& sheets, SheetFaults& faults) {
  CheckSummary(sheets, faults);
  CheckLevels(sheets, faults);
  CheckChests(sheets, faults);
  CheckLessons(sheets, faults);
  CheckFires(sheets, faults);
}

}  // namespace tables
