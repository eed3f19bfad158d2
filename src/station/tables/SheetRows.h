// The sheets of a city, one row type for each: see assets/data/README.md for what the columns mean.
#pragma once

#include <string_view>

#include "foundation/Fields.h"

namespace station {

struct FireStationDataRow {
  static constexpr std::string_view Sheet = "FireStationData";
  int FireStationId;
  double Cost;
  double DurationInSeconds;
  FIELDS(FireStationId, Cost, DurationInSeconds)
};

struct AreaDataRow {
  static constexpr std::string_view Sheet = "AreaData";
  int FireStationId;
  int AreaType;
  int AreaLevel;
  double Cost;
  double DurationInSeconds;
  FIELDS(FireStationId, AreaType, AreaLevel, Cost, DurationInSeconds)
};

struct AreaComplexUnlockRow {
  static constexpr std::string_view Sheet = "AreaComplexUnlock";
  int ComplexId;
  int FireStationId;
  double Cost;
  double DurationInSeconds;
  FIELDS(ComplexId, FireStationId, Cost, DurationInSeconds)
};

struct BaseStatsRow {
  static constexpr std::string_view Sheet = "BaseStats";
  int FireStationId;
  int StatId;
  float Value;
  FIELDS(FireStationId, StatId, Value)
};

struct StaffDataRow {
  static constexpr std::string_view Sheet = "StaffData";
  int StaffID;
  int FireStationId;
  int AreaType;
  int StaffAmountPerHire;
  double StaffCostPerHire;
  double StaffCostPerHour;
  int InitialAmount;
  FIELDS(StaffID, FireStationId, AreaType, StaffAmountPerHire, StaffCostPerHire, StaffCostPerHour, InitialAmount)
};

// One level of an item. The nine item sheets differ in a few columns; a missing column keeps the default given here.
struct ItemRow {
  int ItemID;
  int ItemType;
  int FireStationId = 1;
  int ItemLevel;
  int AreaLevel = 1;
  int PurchaseCurrency;
  double Cost;
  float Speed = 0;      // of the work done in the room
  float PumpSpeed = 0;  // of the water tower
  double ResolutionIncome = 0;
  int InteractionSlots = 0;
  int StaffSlots = 0;
  double PassiveCash;
  int PreviousRequiredItem = -1;

 protected:
  static void StationItem(auto& row, auto&& field) {
    field("ItemID", row.ItemID);
    field("ItemType", row.ItemType);
    field("FireStationId", row.FireStationId);
    field("ItemLevel", row.ItemLevel);
    field("AreaLevel", row.AreaLevel);
    field("PurchaseCurrency", row.PurchaseCurrency);
    field("Cost", row.Cost);
    field("PassiveCash", row.PassiveCash);
  }
};

struct LobbyRow : ItemRow {
  static constexpr std::string_view Sheet = "Lobby";
  static void Fields(auto& row, auto&& field) {
    StationItem(row, field);
    field("CallSpeed", row.Speed);
    field("InteractionSlots", row.InteractionSlots);
    field("StaffSlots", row.StaffSlots);
  }
};

struct EquipmentRow : ItemRow {
  static constexpr std::string_view Sheet = "Equipment";
  static void Fields(auto& row, auto&& field) {
    StationItem(row, field);
    field("EquipmentSpeed", row.Speed);
    field("InteractionSlots", row.InteractionSlots);
  }
};

struct GarageRow : ItemRow {
  static constexpr std::string_view Sheet = "Garage";
  static void Fields(auto& row, auto&& field) {
    StationItem(row, field);
    field("ResolutionSpeed", row.Speed);
    field("ResolutionIncome", row.ResolutionIncome);
    field("InteractionSlots", row.InteractionSlots);
    field("StaffSlots", row.StaffSlots);
  }
};

struct KitchenRow : ItemRow {
  static constexpr std::string_view Sheet = "Kitchen";
  static void Fields(auto& row, auto&& field) {
    StationItem(row, field);
    field("KitchenSpeed", row.Speed);
    field("InteractionSlots", row.InteractionSlots);
  }
};

struct BathroomRow : ItemRow {
  static constexpr std::string_view Sheet = "Bathroom";
  static void Fields(auto& row, auto&& field) {
    StationItem(row, field);
    field("BathroomSpeed", row.Speed);
    field("InteractionSlots", row.InteractionSlots);
  }
};

struct WaitingRoomRow : ItemRow {
  static constexpr std::string_view Sheet = "WaitingRoom";
  static void Fields(auto& row, auto&& field) { StationItem(row, field); }
};

struct MedicalEquipmentRow : EquipmentRow {
  static constexpr std::string_view Sheet = "MedicalEquipment";
};

struct MedicalGarageRow : GarageRow {
  static constexpr std::string_view Sheet = "MedicalGarage";
};

// All items of the water station belong to station 1.
struct WaterStationRow : ItemRow {
  static constexpr std::string_view Sheet = "WaterStation";
  static void Fields(auto& row, auto&& field) {
    field("ItemID", row.ItemID);
    field("ItemType", row.ItemType);
    field("ItemLevel", row.ItemLevel);
    field("PurchaseCurrency", row.PurchaseCurrency);
    field("Cost", row.Cost);
    field("FillSpeed", row.Speed);
    field("PumpSpeed", row.PumpSpeed);
    field("InteractionSlots", row.InteractionSlots);
    field("PassiveCash", row.PassiveCash);
    field("PreviousRequiredItem", row.PreviousRequiredItem);
  }
};

}  // namespace station
