// The tables of the captains and of the chests that hold their cards. assets/data/global/README.md tells how they hang together.
#pragma once

#include <cstdint>
#include <string_view>

namespace captains {

struct CaptainSummaryRow {
  static constexpr std::string_view Sheet = "CaptainSummary";
  int CaptainID;
  int RarityID;
  int Skill1ID;        // what the captain does for a room
  int Skill1AreaID;    // the only room where it works; -1: any
  bool HasToBeBought;  // not in chests before the player owns the captain
  static void Fields(auto& row, auto&& field) {
    field("CaptainID", row.CaptainID);
    field("RarityID", row.RarityID);
    field("Skill1ID", row.Skill1ID);
    field("Skill1AreaID", row.Skill1AreaID);
    field("HasToBeBought", row.HasToBeBought);
  }
};

struct SkillToLevelRow {
  static constexpr std::string_view Sheet = "SkillToLevel";
  int SkillID;
  int Level;
  float CommonSkillEffect;  // 0.25 is 25 %; prices go down by effects below 0
  float RareSkillEffect;
  float EpicSkillEffect;
  float LegendarySkillEffect;
  static void Fields(auto& row, auto&& field) {
    field("SkillID", row.SkillID);
    field("Level", row.Level);
    field("CommonSkillEffect", row.CommonSkillEffect);
    field("RareSkillEffect", row.RareSkillEffect);
    field("EpicSkillEffect", row.EpicSkillEffect);
    field("LegendarySkillEffect", row.LegendarySkillEffect);
  }
};

struct CardsToLevelRow {
  static constexpr std::string_view Sheet = "CardsToLevel";
  int Level;
  int CommonAmount;  // cards to own in all
  int RareAmount;
  int EpicAmount;
  int LegendaryAmount;
  static void Fields(auto& row, auto&& field) {
    field("Level", row.Level);
    field("CommonAmount", row.CommonAmount);
    field("RareAmount", row.RareAmount);
    field("EpicAmount", row.EpicAmount);
    field("LegendaryAmount", row.LegendaryAmount);
  }
};

struct DamageToLevelRow {
  static constexpr std::string_view Sheet = "DamageToLevel";
  int Rarity;
  int Level;
  float Damage;
  float AttackRate;  // a second
  float CritChance;
  static void Fields(auto& row, auto&& field) {
    field("Rarity", row.Rarity);
    field("Level", row.Level);
    field("Damage", row.Damage);
    field("AttackRate", row.AttackRate);
    field("CritChance", row.CritChance);
  }
};

struct CaptainPartsChestsRow {
  static constexpr std::string_view Sheet = "CaptainPartsChests";
  int ChestID;
  int PartsInChest;
  int DifferentPartsAmount;
  double GemCost;
  std::int64_t UnlockTime;  // seconds
  static void Fields(auto& row, auto&& field) {
    field("ChestID", row.ChestID);
    field("PartsInChest", row.PartsInChest);
    field("DifferentPartsAmount", row.DifferentPartsAmount);
    field("GemCost", row.GemCost);
    field("UnlockTime", row.UnlockTime);
  }
};

struct CaptainPartsLootTablesRow {
  static constexpr std::string_view Sheet = "CaptainPartsLootTables";
  int ChestID;
  int RarityID;
  int MinAmount;
  int MinRoll;
  int MaxRoll;
  static void Fields(auto& row, auto&& field) {
    field("ChestID", row.ChestID);
    field("RarityID", row.RarityID);
    field("MinAmount", row.MinAmount);
    field("MinRoll", row.MinRoll);
    field("MaxRoll", row.MaxRoll);
  }
};

struct TutorialChestsRow {
  static constexpr std::string_view Sheet = "TutorialChests";
  int ChestNo;
  int CaptainID;
  int Amount;
  static void Fields(auto& row, auto&& field) {
    field("ChestNo", row.ChestNo);
    field("CaptainID", row.CaptainID);
    field("Amount", row.Amount);
  }
};

}  // namespace captains
