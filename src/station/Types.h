// Names of everything in a fire station. The numbers are stored in savegames and tables: never change one.
#pragma once

#include <compare>
#include <functional>
#include <list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/Dictionary.h"
#include "foundation/SerializableTime.h"
#include "staff/Types.h"

namespace city {
enum class CityId;
}

namespace station {

enum class AreaType {
  Lobby = 0,
  Equipment = 1,
  Garage = 2,
  Kitchen = 3,
  Bathroom = 4,
  Waiting = 5,
  MedicalEquipment = 6,
  MedicalGarage = 7,
  WaterStationPlatform = 8,
};

// Anything that is bought and then built on a timer.
enum class AreaUnlockState { Locked = 0, Unlocking = 1, UnlockFinished = 2, Unlocked = 3 };

enum class AreaUpgradeState { NotUpgrading = 0, Upgrading = 1, UpgradeFinished = 2 };

enum class AreaComplexType { AmbulanceComplex = 0 };

enum class IncidentType { Fire = 0, Medical = 1 };

// In the order of a call's life; the numbers do not follow it.
enum class IncidentStateType {
  CallRinging = 0,
  CallProcessing = 1,
  WaitingForCrew = 2,
  CrewAssigned = 4,
  VehicleAssigned = 5,
  Resolving = 3,
};

enum class EmergencyVehicleType { FireTruck = 0, Ambulance = 1, Boat = 2, SnowTruck = 3 };

// Hidden counts like Driving.
enum class EmergencyVehicleState { Idle = 0, AwaitingCrew = 1, Driving = 2, Hidden = 3 };

enum class FireStationQueueIdentifier {
  EquipmentRoomEquip = 0,
  EquipmentRoomCooldown = 1,
  Kitchen = 2,
  Bathroom = 3,
  MedicalEquipmentRoomEquip = 4,
  MedicalEquipmentRoomCooldown = 5,
  Garage = 6,
  MedicalGarage = 7,
};

enum class StatType {
  IncidentSpawnInterval = 0,
  CallDuration = 1,
  EquipmentDuration = 2,
  ResolutionDuration = 3,
  ResolutionIncome = 4,
  PhoneAmount = 5,
  LockerSlotsAmount = 6,
  FireTruckAmount = 7,
  KitchenDuration = 8,
  BathroomDuration = 9,
  ToiletSlotsAmount = 10,
  KitchenTableSlotsAmount = 11,
  PhoneOperatorSlotsAmount = 12,
  FirefighterSlotsAmount = 13,
  ItemsPassiveIncome = 14,
  MedicalEquipmentDuration = 15,
  MedicalResolutionDuration = 16,
  MedicalLockerSlotsAmount = 17,
  AmbulanceAmount = 18,
  ParamedicSlotsAmount = 19,
  MedicalIncidentSpawnInterval = 20,
  MedicalResolutionIncome = 21,
  WaterProductionVelocity = 30,
  WaterTruckFillVelocity = 31,
  WaterTruckStorage = 32,
  WaterStorageCapacityInProductionSeconds = 33,
  WaterTruckFillSlotsAmount = 34,
};

// What kind of thing an item is within its room.
enum class LobbyItemType { Phone = 1, Screen = 2, Decoration = 3, Premium = 4 };
enum class EquipmentRoomItemType { Locker = 1, Bench = 2, Decoration = 3, Premium = 4 };
enum class GarageItemType { FireTruck = 1, Decoration = 2, Premium = 3 };
enum class KitchenItemType { Table = 1, Fridge = 2, Storage = 3, Counter = 4, Decoration = 5, Premium = 6 };
enum class BathroomItemType { Toilet = 1, Sink = 2, Decoration = 3, Premium = 4 };
enum class WaitingRoomItemType { Chairs = 1, Television = 2, DartBoard = 3, Decorations = 4, Premium = 5 };
enum class MedicalEquipmentRoomItemType { Locker = 1, Bench = 2, Decoration = 3, Premium = 4 };
enum class MedicalGarageItemType { Ambulance = 1, Decoration = 2, Premium = 3 };
enum class WaterStationItemType { WaterTower = 1, RefillStation = 2 };

enum class StatValueType { Default = 0, Velocity = 1, Duration = 2, Percentage = 3 };

// One area of one station.
struct AreaId {
  int FireStationId = 0;
  station::AreaType AreaType = station::AreaType::Lobby;
  auto operator<=>(const AreaId&) const = default;
  static void Fields(auto& record, auto&& field) {
    field("FireStationId", record.FireStationId);
    field("AreaType", record.AreaType);
  }
};

std::string_view ToString(AreaType area);  // the name as written above, empty for a number that is no area
std::string_view ToString(AreaComplexType complex);
std::string_view ToString(StatType stat);
std::string ToString(const AreaId& id);
std::string GetModels(AreaType area, int itemType);  // what they are called in assets/models, without their looks: "item_Garage_1"

StatValueType GetValueType(StatType stat);  // throws std::out_of_range for a number that is no stat
bool IsStaffSlotStat(StatType stat);
AreaType ToAreaType(FireStationQueueIdentifier queue);  // throws std::out_of_range for the garages, which no area shows
staff::EmergencyStaffActivity ToActivity(FireStationQueueIdentifier queue);  // of those who stand in it

struct UpgradeableItemSavegame {
  int ItemId = 0;
  int Level = 0;  // 0: not bought
  static void Fields(auto& record, auto&& field) {
    field("ItemId", record.ItemId);
    field("Level", record.Level);
  }
};

struct AreaSavegame {
  std::list<UpgradeableItemSavegame> Items;
  AreaUpgradeState UpgradeState = AreaUpgradeState::NotUpgrading;
  int Level = 1;
  foundation::SerializableTimestamp ConstructionStarted;
  AreaUnlockState UnlockState = AreaUnlockState::Locked;
  static void Fields(auto& record, auto&& field) {
    field("Items", record.Items);
    field("UpgradeState", record.UpgradeState);
    field("Level", record.Level);
    field("ConstructionStarted", record.ConstructionStarted);
    field("UnlockState", record.UnlockState);
  }
};

struct AreaComplexSavegame {
  AreaUnlockState UnlockState = AreaUnlockState::Locked;
  foundation::SerializableTimestamp UnlockStartedTimestamp;
  static void Fields(auto& record, auto&& field) {
    field("UnlockState", record.UnlockState);
    field("UnlockStartedTimestamp", record.UnlockStartedTimestamp);
  }
};

// The number of open calls of one type in one state, of the first three states only.
struct IncidentsSavegame {
  IncidentType Type = IncidentType::Fire;
  IncidentStateType IncidentState = IncidentStateType::CallRinging;
  int Amount = 0;
  static void Fields(auto& record, auto&& field) {
    field("Type", record.Type);
    field("IncidentState", record.IncidentState);
    field("Amount", record.Amount);
  }
};

struct IncidentsPoolSavegame {
  std::list<IncidentsSavegame> Incidents;
  static void Fields(auto& record, auto&& field) { field("Incidents", record.Incidents); }
};

struct FireStationSavegame {
  foundation::Dictionary<AreaType, AreaSavegame> Areas;
  foundation::Dictionary<AreaType, staff::StaffSavegame> Staff;
  foundation::Dictionary<AreaComplexType, AreaComplexSavegame> Complexes;
  AreaUnlockState UnlockState = AreaUnlockState::Locked;
  foundation::SerializableTimestamp UnlockStartedTimestamp;
  station::IncidentsPoolSavegame IncidentsPoolSavegame;
  static void Fields(auto& record, auto&& field) {
    field("Areas", record.Areas);
    field("Staff", record.Staff);
    field("Complexes", record.Complexes);
    field("UnlockState", record.UnlockState);
    field("UnlockStartedTimestamp", record.UnlockStartedTimestamp);
    field("IncidentsPoolSavegame", record.IncidentsPoolSavegame);
  }
};

struct WaterStationSavegame {
  double WaterStorage = 0;
  static void Fields(auto& record, auto&& field) { field("WaterStorage", record.WaterStorage); }
};

struct WaterStationPoolSavegame {
  foundation::Dictionary<city::CityId, WaterStationSavegame> ByCityId;
  static void Fields(auto& record, auto&& field) { field("ByCityId", record.ByCityId); }
};

// How long work takes in an area: the stat that captains there improve.
struct AreaStatMapping {
  station::AreaType AreaType;
  StatType ProcessingSpeedStat;
  static void Fields(auto& record, auto&& field) {
    field("AreaType", record.AreaType);
    field("ProcessingSpeedStat", record.ProcessingSpeedStat);
  }
};

struct StatsConfig {
  static constexpr std::string_view File = "StatsConfig";
  std::vector<AreaStatMapping> Areas;
  static void Fields(auto& record, auto&& field) { field("Areas", record.Areas); }

  std::optional<StatType> GetAreaProcessingSpeedStat(AreaType area) const;  // empty when nobody works there
};

// Where the calls of one type are worked on, and which of a station's stats count for them.
struct IncidentMapping {
  station::IncidentType IncidentType;
  int CallCapPerPhone;  // open calls for each phone
  int StaffPerVehicle;
  AreaType GarageArea;
  AreaType EquipmentArea;
  FireStationQueueIdentifier EquipmentQueue;
  FireStationQueueIdentifier CooldownQueue;
  FireStationQueueIdentifier GarageQueue;
  StatType StaffAmountStat;
  StatType IncidentSpawnIntervalStat;
  StatType ResolutionDurationStat;
  StatType ResolutionIncomeStat;
  StatType EquipmentDurationStat;
  StatType LockerSlotsAmountStat;
  StatType VehicleAmountStat;
  static void Fields(auto& record, auto&& field) {
    field("IncidentType", record.IncidentType);
    field("CallCapPerPhone", record.CallCapPerPhone);
    field("StaffPerVehicle", record.StaffPerVehicle);
    field("GarageArea", record.GarageArea);
    field("EquipmentArea", record.EquipmentArea);
    field("EquipmentQueue", record.EquipmentQueue);
    field("CooldownQueue", record.CooldownQueue);
    field("GarageQueue", record.GarageQueue);
    field("StaffAmountStat", record.StaffAmountStat);
    field("IncidentSpawnIntervalStat", record.IncidentSpawnIntervalStat);
    field("ResolutionDurationStat", record.ResolutionDurationStat);
    field("ResolutionIncomeStat", record.ResolutionIncomeStat);
    field("EquipmentDurationStat", record.EquipmentDurationStat);
    field("LockerSlotsAmountStat", record.LockerSlotsAmountStat);
    field("VehicleAmountStat", record.VehicleAmountStat);
  }
};

struct IncidentsConfig {
  static constexpr std::string_view File = "IncidentsConfig";
  float CallExpirationTimeInSeconds;            // of a call that nobody takes
  float IncidentAssignExpirationTimeInSeconds;  // of one that gets no crew
  std::vector<IncidentMapping> Incidents;

  const IncidentMapping& Get(IncidentType type) const;  // throws std::out_of_range, as the next one does for an area that is no garage
  IncidentType AreaToIncidentType(AreaType garage) const;
  bool IsEmergencyStaff(AreaType area) const;  // whether its people are crews: the garages

  static void Fields(auto& record, auto&& field) {
    field("CallExpirationTimeInSeconds", record.CallExpirationTimeInSeconds);
    field("IncidentAssignExpirationTimeInSeconds", record.IncidentAssignExpirationTimeInSeconds);
    field("Incidents", record.Incidents);
  }
};

// Rooms that a station opens together, for a price of their own. Whether it has them is a matter of the city's tables.
struct AreaComplexSettings {
  AreaComplexType Type;
  std::vector<AreaType> Areas;
  std::string Name, Description, UnlockText;  // terms; the last one stands on the sign
  std::string Image;
  static void Fields(auto& record, auto&& field) {
    field("Type", record.Type);
    field("Areas", record.Areas);
    field("Name", record.Name);
    field("Description", record.Description);
    field("UnlockText", record.UnlockText);
    field("Image", record.Image);
  }
};

struct ComplexesConfig {
  static constexpr std::string_view File = "ComplexesConfig";
  std::vector<AreaComplexSettings> Complexes;

  const AreaComplexSettings& GetAreaComplexSettings(AreaComplexType complex) const;  // throws std::out_of_range

  static void Fields(auto& record, auto&& field) { field("Complexes", record.Complexes); }
};

}  // namespace station

template <>
struct std::hash<station::AreaId> {
  std::size_t operator()(const station::AreaId& id) const noexcept {
    return static_cast<std::size_t>(id.FireStationId) * 31 + static_cast<std::size_t>(id.AreaType);
  }
};
