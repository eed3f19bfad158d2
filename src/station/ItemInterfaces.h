// What the other folders ask of the things in a station: their levels, their prices and what they do for the station's stats.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "economy/Types.h"
#include "foundation/Forward.h"
#include "station/Types.h"

namespace station {

class IUpgradeableItemPersistence {
 public:
  virtual ~IUpgradeableItemPersistence() = default;
  virtual int ItemId() const = 0;
  virtual foundation::ReactiveProperty<int>& Level() = 0;  // every change is stored
};

class ILevelModel {
 public:
  virtual ~ILevelModel() = default;
  virtual const foundation::ReactiveProperty<int>& Level() const = 0;      // 0: not bought
  virtual const foundation::ReactiveProperty<bool>& Unlocked() const = 0;  // bought
  virtual const foundation::ReactiveProperty<bool>& IsMaxLevel() const = 0;
  virtual int MaxLevel() const = 0;
  virtual void LevelUp() = 0;            // does nothing at the top level
  virtual void SetLevel(int level) = 0;  // no further than the top level
};

class IItemUpgradeModel {
 public:
  virtual ~IItemUpgradeModel() = default;
  virtual const foundation::ReactiveProperty<double>& Cost() const = 0;  // of the next level, in cash; 0 at the top level
  virtual const foundation::ReactiveProperty<bool>& HasEnoughCurrency() const = 0;
  virtual const foundation::ReactiveProperty<bool>& CanUpgrade() const = 0;
  virtual int AreaLevelRequirement() const = 0;
  virtual const foundation::ReactiveProperty<bool>& AreaLevelRequirementReached() const = 0;
  virtual const foundation::ReactiveProperty<bool>& PreviousRequiredItemUnlocked() const = 0;  // true when none is required
  virtual const foundation::ReactiveProperty<bool>& AllUnlockRequirementsReached() const = 0;  // both of the above
  virtual economy::CurrencyType PurchaseCurrency() const = 0;                                  // cash, even for a price in gems
  virtual std::optional<int> PreviousRequiredItemId() const = 0;
  virtual void Upgrade() = 0;  // pays and takes the next level; refused with an error in the log
};

// What one item does for one stat of its station.
class IStatBooster {
 public:
  virtual ~IStatBooster() = default;
  virtual station::StatType StatType() const = 0;
  virtual foundation::StatModType StatModType() const = 0;
  virtual const foundation::ReactiveProperty<double>& CurrentValue() const = 0;
  virtual const foundation::ReactiveProperty<double>& NextLevelValue() const = 0;  // at the top level the same
};

class IUpgradeableItem {
 public:
  virtual ~IUpgradeableItem() = default;
  virtual const station::AreaId& AreaId() const = 0;
  virtual int ItemId() const = 0;
  virtual int ItemType() const = 0;  // a number of the area's item types
  virtual ILevelModel& LevelModel() = 0;
  virtual IItemUpgradeModel& UpgradeModel() = 0;
  // While the area info panel shows it on the upgrade tab, once it has been bought.
  virtual const foundation::ReactiveProperty<bool>& IsUpgradeSelected() const = 0;
  virtual bool IsPremium() const = 0;
  virtual const std::vector<std::unique_ptr<IStatBooster>>& GetStatBoosters() const = 0;
};

// The items of one station, in the order of their tables.
class IUpgradeableItemPool {
 public:
  virtual ~IUpgradeableItemPool() = default;
  virtual const std::vector<IUpgradeableItem*>& GetUpgradeableItems(AreaType areaType) const = 0;  // empty without such an area
  virtual const std::vector<IUpgradeableItem*>& GetAllUpgradeableItems() const = 0;
};

// By how much an item of that area raises a stat at that level; 0 at level 0. Throws for a stat that no item raises.
class IStatBoosterCalculator {
 public:
  virtual ~IStatBoosterCalculator() = default;
  virtual double CalculateValue(StatType stat, int itemId, int level, AreaType areaType) const = 0;
};

foundation::StatModType GetBoostType(StatType stat);  // how that value raises the stat

// The stats of one station, with whatever changes them. What a station earns is reckoned from its things and its captains alone
// (income::StationStats), by the same formula: a lesson that hurries the vehicles pays nothing. A duration without a base value is infinite
// and stays so: cut it with foundation::ToInt or FromSeconds only.
class IFireStationStatsModel {
 public:
  virtual ~IFireStationStatsModel() = default;
  virtual foundation::Stat& GetStat(StatType stat) = 0;
};

class IFireStationStatsModelPool {
 public:
  virtual ~IFireStationStatsModelPool() = default;
  virtual IFireStationStatsModel& GetStatsModel(int fireStationId) = 0;  // throws for a station that the city lacks
};

// What makes the items of a station or of one of its areas cheaper or dearer: -0.2 is 20 % off.
class IBonusNode {
 public:
  virtual ~IBonusNode() = default;
  virtual const foundation::ReactiveProperty<double>& OwnBonus() const = 0;
  virtual const foundation::ReactiveProperty<double>& CompleteBonus() const = 0;  // with that of the station
  virtual void AddModifier(const foundation::StatModifier& modifier, foundation::IDisposer& owner) = 0;
};

class IBonusNodeProvider {
 public:
  virtual ~IBonusNodeProvider() = default;
  virtual IBonusNode* GetAreaCostReductionNode(const AreaId& areaId) = 0;  // null when the table lists no such area
};

}  // namespace station
