// The tables of event cities and season passes. assets/data/global/README.md tells how they hang together.
#pragma once

#include <string_view>

namespace events {

struct MilestoneRequirementsRow {
  static constexpr std::string_view Sheet = "MilestoneRequirements";
  int RewardRotationID;
  int MilestoneID;
  int UpgradeRequirement;
  static void Fields(auto& row, auto&& field) {
    field("RewardRotationID", row.RewardRotationID);
    field("MilestoneID", row.MilestoneID);
    field("UpgradeRequirement", row.UpgradeRequirement);
  }
};

struct BadgeRequirementsRow {
  static constexpr std::string_view Sheet = "BadgeRequirements";
  int RewardRotationID;
  int Participation;
  int Bronze;
  int Silver;
  int Gold;
  int Elite;
  static void Fields(auto& row, auto&& field) {
    field("RewardRotationID", row.RewardRotationID);
    field("Participation", row.Participation);
    field("Bronze", row.Bronze);
    field("Silver", row.Silver);
    field("Gold", row.Gold);
    field("Elite", row.Elite);
  }
};

struct MilestoneRewardsRow {
  static constexpr std::string_view Sheet = "MilestoneRewards";
  int RewardRotationID;
  int MilestoneID;
  int GameItemID;
  double Amount;
  static void Fields(auto& row, auto&& field) {
    field("RewardRotationID", row.RewardRotationID);
    field("MilestoneID", row.MilestoneID);
    field("GameItemID", row.GameItemID);
    field("Amount", row.Amount);
  }
};

struct RewardRotationPreviewItemsRow {
  static constexpr std::string_view Sheet = "RewardRotationPreviewItems";
  int RewardRotationID;
  int GameItemID;
  static void Fields(auto& row, auto&& field) {
    field("RewardRotationID", row.RewardRotationID);
    field("GameItemID", row.GameItemID);
  }
};

struct EventCitySeasonPointsRow {
  static constexpr std::string_view Sheet = "EventCitySeasonPoints";
  int EventMilestone;
  int SeasonPoints;
  static void Fields(auto& row, auto&& field) {
    field("EventMilestone", row.EventMilestone);
    field("SeasonPoints", row.SeasonPoints);
  }
};

struct FireEmergencySeasonPointsRow {
  static constexpr std::string_view Sheet = "FireEmergencySeasonPoints";
  int EmergencyLevel;
  int SeasonPoints;
  static void Fields(auto& row, auto&& field) {
    field("EmergencyLevel", row.EmergencyLevel);
    field("SeasonPoints", row.SeasonPoints);
  }
};

struct SeasonPointToLevelRow {
  static constexpr std::string_view Sheet = "SeasonPointToLevel";
  int SeasonPassLevel;
  int SeasonPointsTotal;
  static void Fields(auto& row, auto&& field) {
    field("SeasonPassLevel", row.SeasonPassLevel);
    field("SeasonPointsTotal", row.SeasonPointsTotal);
  }
};

struct SeasonLevelRewardsRow {
  static constexpr std::string_view Sheet = "SeasonLevelRewards";
  int RewardRotationID;
  int SeasonLevel;
  int RoadType;
  int ItemId;
  int Amount;
  int AlternativeItemId;
  int AlternativeItemCount;
  static void Fields(auto& row, auto&& field) {
    field("RewardRotationID", row.RewardRotationID);
    field("SeasonLevel", row.SeasonLevel);
    field("RoadType", row.RoadType);
    field("ItemId", row.ItemId);
    field("Amount", row.Amount);
    field("AlternativeItemId", row.AlternativeItemId);
    field("AlternativeItemCount", row.AlternativeItemCount);
  }
};

}  // namespace events
