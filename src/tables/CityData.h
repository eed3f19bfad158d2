#pragma once

#include <unordered_map>

#include "tables/ItemTables.h"
#include "tables/StationTables.h"

namespace tables {

// Counts on the first question and then remembers.
class CityUpgradeablesCountData final : public ICityUpgradeablesCountData {
 public:
  explicit CityUpgradeablesCountData(ICityData& city) : city_(city) {}
  int TotalAmountOfUpgrades() const override;
  int TotalAmountOfUpgradesWithoutAutoUpgrades() const override;
  int GetAutoUpgradesForFireStationId(int fireStationId) const override;

 private:
  ICityData& city_;
  mutable std::optional<int> total_;
  mutable std::unordered_map<int, int> autoUpgrades_;
};

// All tables of one city. The data prefix says which city's sheets they are read from.
class CityData final : public ICityData {
 public:
  CityData(const std::string& dataPrefix, const IImportEntityProvider& sheets);
  CityData(const CityData&) = delete;

  IBaseStatsData& BaseStatsData() override { return baseStats_; }
  IGarageItemData& GarageItemData() override { return garage_; }
  ILobbyItemData& LobbyItemData() override { return lobby_; }
  IEquipmentItemData& EquipmentItemData() override { return equipment_; }
  IKitchenItemData& KitchenItemData() override { return kitchen_; }
  IBathroomItemData& BathroomItemData() override { return bathroom_; }
  IWaitingRoomItemData& WaitingRoomItemData() override { return waitingRoom_; }
  IMedicalEquipmentItemData& MedicalEquipmentItemData() override { return medicalEquipment_; }
  IMedicalGarageItemData& MedicalGarageItemData() override { return medicalGarage_; }
  IWaterStationItemData& WaterStationItemData() override { return waterStation_; }
  IStaffData& StaffData() override { return staff_; }
  IAreaData& AreaData() override { return areas_; }
  IAreaComplexData& AreaComplexData() override { return complexes_; }
  IFireStationData& FireStationData() override { return stations_; }
  ICityUpgradeablesCountData& UpgradeablesCountData() override { return upgradeablesCount_; }
  IAreaItemData& GetItemData(station::AreaType areaType) override;

 private:
  tables::FireStationData stations_;
  tables::BaseStatsData baseStats_;
  tables::GarageItemData garage_;
  tables::LobbyItemData lobby_;
  tables::EquipmentItemData equipment_;
  tables::KitchenItemData kitchen_;
  tables::BathroomItemData bathroom_;
  tables::WaitingRoomItemData waitingRoom_;
  tables::MedicalEquipmentItemData medicalEquipment_;
  tables::MedicalGarageItemData medicalGarage_;
  tables::WaterStationItemData waterStation_;
  tables::StaffData staff_;
  tables::AreaData areas_;
  tables::AreaComplexData complexes_;
  CityUpgradeablesCountData upgradeablesCount_;
};

}  // namespace tables
