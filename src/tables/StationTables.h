// The tables of a city's stations, areas, complexes, base stats and staff. A city without such a sheet has an empty table.
#pragma once

#include <map>
#include <unordered_map>

#include "tables/Interfaces.h"
#include "tables/SheetRows.h"

namespace tables {

class FireStationData final : public IFireStationData {
 public:
  FireStationData(std::string_view prefix, const IImportEntityProvider& sheets);
  const std::vector<int>& GetFireStationIds() const override { return ids_; }
  double GetCost(int fireStationId) const override { return Find(fireStationId).Cost; }
  double GetDurationInSeconds(int fireStationId) const override { return Find(fireStationId).DurationInSeconds; }

 private:
  const FireStationDataRow& Find(int fireStationId) const;

  std::vector<int> ids_;
  std::unordered_map<int, FireStationDataRow> rows_;
};

class AreaData final : public IAreaData {
 public:
  static constexpr int CityScopedAreasAttachedToFireStationId = 1;

  AreaData(std::string_view prefix, const IImportEntityProvider& sheets);
  double GetCost(const station::AreaId& areaId, int currentLevel) const override;
  double GetDurationInSeconds(const station::AreaId& areaId, int currentLevel) const override;
  int GetAreaMaxLevel(const station::AreaId& areaId) const override;
  const std::vector<station::AreaType>& GetAvailableAreas(int fireStationId) const override;
  const std::vector<station::AreaType>& GetAvailableCityScopedAreas() const override { return cityScoped_; }

 private:
  const AreaDataRow* NextLevel(const station::AreaId& areaId, int currentLevel) const;  // null at the top level

  std::unordered_map<station::AreaId, std::map<int, AreaDataRow>> levels_;
  std::unordered_map<int, std::vector<station::AreaType>> areas_;
  std::vector<station::AreaType> cityScoped_;
};

class AreaComplexData final : public IAreaComplexData {
 public:
  AreaComplexData(std::string_view prefix, const IImportEntityProvider& sheets);
  double GetUnlockCost(int fireStationId, station::AreaComplexType complex) const override { return Find(fireStationId, complex).Cost; }
  double GetDurationInSeconds(int fireStationId, station::AreaComplexType complex) const override {
    return Find(fireStationId, complex).DurationInSeconds;
  }
  const std::vector<station::AreaComplexType>& GetAvailableComplexes(int fireStationId) const override;

 private:
  const AreaComplexUnlockRow& Find(int fireStationId, station::AreaComplexType complex) const;

  std::unordered_map<int, std::map<station::AreaComplexType, AreaComplexUnlockRow>> rows_;
  std::unordered_map<int, std::vector<station::AreaComplexType>> complexes_;
};

class BaseStatsData final : public IBaseStatsData {
 public:
  BaseStatsData(std::string_view prefix, const IImportEntityProvider& sheets);
  double GetBaseStatValue(station::StatType stat, int fireStationId) const override;

 private:
  std::unordered_map<int, std::unordered_map<station::StatType, float>> values_;
};

class StaffData final : public IStaffData {
 public:
  StaffData(std::string_view prefix, const IImportEntityProvider& sheets);
  int GetAmountPerHire(const station::AreaId& areaId) const override { return Find(areaId).StaffAmountPerHire; }
  double GetPricePerHire(const station::AreaId& areaId) const override { return Find(areaId).StaffCostPerHire; }
  double GetCostPerGameHour(const station::AreaId& areaId) const override { return Find(areaId).StaffCostPerHour; }
  bool DoesRoomHaveStaff(const station::AreaId& areaId) const override { return rows_.contains(areaId); }
  const std::vector<station::AreaType>& GetAvailableStaffAreas(int fireStationId) const override;
  int GetInitialAmount(const station::AreaId& areaId) const override { return Find(areaId).InitialAmount; }

 private:
  const StaffDataRow& Find(const station::AreaId& areaId) const;

  std::unordered_map<station::AreaId, StaffDataRow> rows_;
  std::unordered_map<int, std::vector<station::AreaType>> areas_;
};

}  // namespace tables
