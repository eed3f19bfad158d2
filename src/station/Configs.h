// Settings of the fire stations in assets/config/.
#pragma once

#include <string_view>
#include <vector>

#include "station/Types.h"

namespace station {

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
  static void Fields(auto& record, auto&& field) {
    field("CallExpirationTimeInSeconds", record.CallExpirationTimeInSeconds);
    field("IncidentAssignExpirationTimeInSeconds", record.IncidentAssignExpirationTimeInSeconds);
    field("Incidents", record.Incidents);
  }
};

}  // namespace station
