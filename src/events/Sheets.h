// The tables of event cities and season passes. assets/data/global/README.md explains how they are connected.
#pragma once

#include <string_view>

#include "foundation/Fields.h"

namespace events {

struct MilestoneRequirementsRow {
  static constexpr std::string_view Sheet = "MilestoneRequirements";
  int RewardRotationID;
  int MilestoneID;
  int UpgradeRequirement;
  FIELDS(RewardRotationID, MilestoneID, UpgradeRequirement)
};

struct BadgeRequirementsRow {
  static constexpr std::string_view Sheet = "BadgeRequirements";
  int RewardRotationID;
  int Participation;
  int Bronze;
  int Silver;
  int Gold;
  int Elite;
  FIELDS(RewardRotationID, Participation, Bronze, Silver, Gold, Elite)
};

struct MilestoneRewardsRow {
  static constexpr std::string_view Sheet = "MilestoneRewards";
  int RewardRotationID;
  int MilestoneID;
  int GameItemID;
  double Amount;
  FIELDS(RewardRotationID, MilestoneID, GameItemID, Amount)
};

struct RewardRotationPreviewItemsRow {
  static constexpr std::string_view Sheet = "RewardRotationPreviewItems";
  int RewardRotationID;
  int GameItemID;
  FIELDS(RewardRotationID, GameItemID)
};

struct EventCitySeasonPointsRow {
  static constexpr std::string_view Sheet = "EventCitySeasonPoints";
  int EventMilestone;
  int SeasonPoints;
  FIELDS(EventMilestone, SeasonPoints)
};

struct FireEmergencySeasonPointsRow {
  static constexpr std::string_view Sheet = "FireEmergencySeasonPoints";
  int EmergencyLevel;
  int SeasonPoints;
  FIELDS(EmergencyLevel, SeasonPoints)
};

struct SeasonPointToLevelRow {
  static constexpr std::string_view Sheet = "SeasonPointToLevel";
  int SeasonPassLevel;
  int SeasonPointsTotal;
  FIELDS(SeasonPassLevel, SeasonPointsTotal)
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
  FIELDS(RewardRotationID, SeasonLevel, RoadType, ItemId, Amount, AlternativeItemId, AlternativeItemCount)
};

}  // namespace events
