// The tables of captains and chests. assets/data/global/README.md explains them.
#pragma once

#include <cstdint>
#include <string_view>

#include "foundation/Fields.h"

namespace captains {

struct CaptainSummaryRow {
  static constexpr std::string_view Sheet = "CaptainSummary";
  int CaptainID;
  int RarityID;
  int Skill1ID;        // what the captain does for a room
  int Skill1AreaID;    // the only room where it works; -1 for any
  bool HasToBeBought;  // if true, not in chests before the player owns the captain
  FIELDS(CaptainID, RarityID, Skill1ID, Skill1AreaID, HasToBeBought)
};

struct SkillToLevelRow {
  static constexpr std::string_view Sheet = "SkillToLevel";
  int SkillID;
  int Level;
  float CommonSkillEffect;  // 0.25 is 25 %; negative effects lower prices
  float RareSkillEffect;
  float EpicSkillEffect;
  float LegendarySkillEffect;
  FIELDS(SkillID, Level, CommonSkillEffect, RareSkillEffect, EpicSkillEffect, LegendarySkillEffect)
};

struct CardsToLevelRow {
  static constexpr std::string_view Sheet = "CardsToLevel";
  int Level;
  int CommonAmount;  // total number of cards
  int RareAmount;
  int EpicAmount;
  int LegendaryAmount;
  FIELDS(Level, CommonAmount, RareAmount, EpicAmount, LegendaryAmount)
};

struct DamageToLevelRow {
  static constexpr std::string_view Sheet = "DamageToLevel";
  int Rarity;
  int Level;
  float Damage;
  float AttackRate;  // attacks a second
  float CritChance;
  FIELDS(Rarity, Level, Damage, AttackRate, CritChance)
};

struct CaptainPartsChestsRow {
  static constexpr std::string_view Sheet = "CaptainPartsChests";
  int ChestID;
  int PartsInChest;
  int DifferentPartsAmount;
  double GemCost;
  std::int64_t UnlockTime;  // seconds
  FIELDS(ChestID, PartsInChest, DifferentPartsAmount, GemCost, UnlockTime)
};

struct CaptainPartsLootTablesRow {
  static constexpr std::string_view Sheet = "CaptainPartsLootTables";
  int ChestID;
  int RarityID;
  int MinAmount;
  int MinRoll;
  int MaxRoll;
  FIELDS(ChestID, RarityID, MinAmount, MinRoll, MaxRoll)
};

struct TutorialChestsRow {
  static constexpr std::string_view Sheet = "TutorialChests";
  int ChestNo;
  int CaptainID;
  int Amount;
  FIELDS(ChestNo, CaptainID, Amount)
};

}  // namespace captains
