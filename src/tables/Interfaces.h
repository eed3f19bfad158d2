// What the other folders ask of the tables.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "city/Types.h"
#include "economy/Types.h"
#include "events/Types.h"
#include "foundation/Sheet.h"
#include "station/Types.h"

namespace tables {

// The designers' tables. The sheet Garage of the city with the data prefix DesertCity is another one than that of IdleCity;
// sheets that all cities share have an empty prefix.
class IImportEntityProvider {
 public:
  virtual ~IImportEntityProvider() = default;

  // Empty when there is no such sheet. Nothing is kept: every call reads anew.
  template <typename Row>
  std::optional<foundation::Sheet<Row>> GetEntity(std::string_view prefix) const {
    const std::optional<SheetText> sheet = Load(prefix, Row::Sheet);
    if (!sheet) return std::nullopt;
    return foundation::ReadSheet<Row>(sheet->Text, sheet->File);
  }

  // A sheet that all cities share, by what tells its rows apart: a column, or a function of the row. Throws when the sheet is
  // missing or a key occurs twice.
  template <typename Row, typename Key>
  auto GetRowsBy(Key key) const {
    const auto sheet = GetEntity<Row>("");
    if (!sheet) throw std::runtime_error("The table " + std::string(Row::Sheet) + " is missing");
    std::map<std::decay_t<std::invoke_result_t<Key, const Row&>>, Row> rows;
    for (std::size_t i = 0; i < sheet->Rows.size(); ++i) {
      const Row& row = sheet->Rows[i];
      if (!rows.try_emplace(std::invoke(key, row), row).second)
        throw std::runtime_error(sheet->Fault(i, "all", "an earlier row is for the same"));
    }
    return rows;
  }

 protected:
  struct SheetText {
    std::string Text;
    std::string File;  // for messages
  };
  virtual std::optional<SheetText> Load(std::string_view prefix, std::string_view sheet) const = 0;
};

// The tables of one city. They never change, and answer in the order of their sheets' rows. Asking for something that a table
// lacks throws std::out_of_range.

class IFireStationData {
 public:
  virtual ~IFireStationData() = default;
  virtual const std::vector<int>& GetFireStationIds() const = 0;
  virtual double GetCost(int fireStationId) const = 0;
  virtual double GetDurationInSeconds(int fireStationId) const = 0;
};

// Costs and durations are those of the step to the next level; 0 at the top level.
class IAreaData {
 public:
  virtual ~IAreaData() = default;
  virtual double GetCost(const station::AreaId& areaId, int currentLevel) const = 0;
  virtual double GetDurationInSeconds(const station::AreaId& areaId, int currentLevel) const = 0;
  virtual int GetAreaMaxLevel(const station::AreaId& areaId) const = 0;
  virtual const std::vector<station::AreaType>& GetAvailableAreas(int fireStationId) const = 0;
  virtual const std::vector<station::AreaType>& GetAvailableCityScopedAreas() const = 0;  // those of the whole city, listed under station 1
};

class IAreaComplexData {
 public:
  virtual ~IAreaComplexData() = default;
  virtual double GetUnlockCost(int fireStationId, station::AreaComplexType complex) const = 0;
  virtual double GetDurationInSeconds(int fireStationId, station::AreaComplexType complex) const = 0;
  virtual const std::vector<station::AreaComplexType>& GetAvailableComplexes(int fireStationId) const = 0;
};

class IBaseStatsData {
 public:
  virtual ~IBaseStatsData() = default;
  virtual double GetBaseStatValue(station::StatType stat, int fireStationId) const = 0;  // without a row: infinite for durations, else 0
};

class IStaffData {
 public:
  virtual ~IStaffData() = default;
  virtual int GetAmountPerHire(const station::AreaId& areaId) const = 0;
  virtual double GetPricePerHire(const station::AreaId& areaId) const = 0;
  virtual double GetCostPerGameHour(const station::AreaId& areaId) const = 0;
  virtual bool DoesRoomHaveStaff(const station::AreaId& areaId) const = 0;
  virtual const std::vector<station::AreaType>& GetAvailableStaffAreas(int fireStationId) const = 0;
  virtual int GetInitialAmount(const station::AreaId& areaId) const = 0;
};

// The items of one kind of room. Level 0 is an item not yet bought: it gives nothing.
class IAreaItemData {
 public:
  virtual ~IAreaItemData() = default;
  virtual int GetItemMaxLevel(int itemId) const = 0;
  virtual economy::CurrencyType GetPurchaseCurrency(int itemId) const = 0;
  virtual double GetUpgradeCost(int itemId, int currentLevel) const = 0;  // of the next level; 0 at the top level
  virtual const std::vector<int>& GetAllItemIds() const = 0;
  virtual double GetPassiveCash(int itemId, int level) const = 0;
  virtual int GetAreaLevelRequirement(int itemId) const = 0;
  virtual std::optional<int> GetPreviousRequiredItem(int itemId) const = 0;
  virtual int GetItemTypeId(int itemId) const = 0;
  virtual int GetInteractionSlotsAmount(int itemId, int level) const = 0;
  virtual int GetFireStationId(int itemId) const = 0;
  virtual const std::vector<int>& GetItemIds(int fireStationId) const = 0;
};

class ILobbyItemData : public IAreaItemData {
 public:
  virtual station::LobbyItemType GetItemType(int itemId) const = 0;
  virtual float GetCallSpeedBoost(int itemId, int level) const = 0;
  virtual int GetPhoneAmountBoost(int itemId, int level) const = 0;
  virtual int GetStaffAmountBoost(int itemId, int level) const = 0;
};

class IEquipmentItemData : public IAreaItemData {
 public:
  virtual station::EquipmentRoomItemType GetItemType(int itemId) const = 0;
  virtual float GetEquipmentSpeedBoost(int itemId, int level) const = 0;
};

class IGarageItemData : public IAreaItemData {
 public:
  virtual station::GarageItemType GetItemType(int itemId) const = 0;
  virtual float GetResolutionSpeedBoost(int itemId, int level) const = 0;
  virtual double GetIncomeBoost(int itemId, int level) const = 0;
  virtual int GetFireTruckAmountBoost(int itemId, int level) const = 0;
  virtual int GetStaffAmountBoost(int itemId, int level) const = 0;
};

class IKitchenItemData : public IAreaItemData {
 public:
  virtual station::KitchenItemType GetItemType(int itemId) const = 0;
  virtual float GetKitchenSpeedBoost(int itemId, int level) const = 0;
};

class IBathroomItemData : public IAreaItemData {
 public:
  virtual station::BathroomItemType GetItemType(int itemId) const = 0;
  virtual float GetBathroomSpeedBoost(int itemId, int level) const = 0;
};

class IWaitingRoomItemData : public IAreaItemData {
 public:
  virtual station::WaitingRoomItemType GetItemType(int itemId) const = 0;
};

class IMedicalEquipmentItemData : public IAreaItemData {
 public:
  virtual station::MedicalEquipmentRoomItemType GetItemType(int itemId) const = 0;
  virtual float GetEquipmentSpeedBoost(int itemId, int level) const = 0;
};

class IMedicalGarageItemData : public IAreaItemData {
 public:
  virtual station::MedicalGarageItemType GetItemType(int itemId) const = 0;
  virtual float GetResolutionSpeedBoost(int itemId, int level) const = 0;
  virtual double GetIncomeBoost(int itemId, int level) const = 0;
  virtual int GetAmbulanceAmountBoost(int itemId, int level) const = 0;
  virtual int GetStaffAmountBoost(int itemId, int level) const = 0;
};

class IWaterStationItemData : public IAreaItemData {
 public:
  virtual station::WaterStationItemType GetItemType(int itemId) const = 0;
  virtual float GetWaterProductionSpeedBoost(int itemId, int level) const = 0;
  virtual float GetWaterTruckFillSpeedBoost(int itemId, int level) const = 0;
  virtual const std::vector<int>& GetItemIdByType(station::WaterStationItemType type) const = 0;
};

// How many levels of items there are to buy in a city, without those that cost gems.
class ICityUpgradeablesCountData {
 public:
  virtual ~ICityUpgradeablesCountData() = default;
  virtual int TotalAmountOfUpgrades() const = 0;
  virtual int TotalAmountOfUpgradesWithoutAutoUpgrades() const = 0;          // without the free first levels of station 1
  virtual int GetAutoUpgradesForFireStationId(int fireStationId) const = 0;  // items whose first level is free
};

class ICityData {
 public:
  virtual ~ICityData() = default;
  virtual IBaseStatsData& BaseStatsData() = 0;
  virtual IGarageItemData& GarageItemData() = 0;
  virtual ILobbyItemData& LobbyItemData() = 0;
  virtual IEquipmentItemData& EquipmentItemData() = 0;
  virtual IKitchenItemData& KitchenItemData() = 0;
  virtual IBathroomItemData& BathroomItemData() = 0;
  virtual IWaitingRoomItemData& WaitingRoomItemData() = 0;
  virtual IMedicalEquipmentItemData& MedicalEquipmentItemData() = 0;
  virtual IMedicalGarageItemData& MedicalGarageItemData() = 0;
  virtual IWaterStationItemData& WaterStationItemData() = 0;
  virtual IStaffData& StaffData() = 0;
  virtual IAreaData& AreaData() = 0;
  virtual IAreaComplexData& AreaComplexData() = 0;
  virtual IFireStationData& FireStationData() = 0;
  virtual ICityUpgradeablesCountData& UpgradeablesCountData() = 0;
  virtual IAreaItemData& GetItemData(station::AreaType areaType) = 0;
};

// The tables of every city, read when somebody first asks and then kept for good.
class ICityDataPool {
 public:
  virtual ~ICityDataPool() = default;
  virtual ICityData& GetCityData(city::CityId cityId) = 0;
  virtual ICityData& GetEventCityData(events::EventTheme theme) = 0;
};

// The same, but the event city has the tables of the theme that the current event has.
class ICityDataProvider {
 public:
  virtual ~ICityDataProvider() = default;
  virtual ICityData& GetCityData(city::CityId cityId) = 0;
};

}  // namespace tables
