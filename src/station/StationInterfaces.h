// What the other folders ask of a fire station, its areas and everything in it that is bought and then built.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "foundation/Dictionary.h"
#include "foundation/Time.h"
#include "station/Types.h"

namespace analytics {
struct EconomyTransactionPayload;
}
namespace foundation {
template <class T>
class ReactiveProperty;
}

namespace station {

class IUpgradeableItemPersistence;
class IUpgradeableItemPool;

// Paid for, built while the clock on the wall runs, then waiting until the player collects it: a station, an area complex, or
// the next level of an area.
class IUnlockableArea {
 public:
  virtual ~IUnlockableArea() = default;
  virtual const foundation::ReactiveProperty<AreaUnlockState>& UnlockState() const = 0;
  virtual const foundation::ReactiveProperty<double>& HardCurrencySkipCost() const = 0;  // of finishing now
  virtual const foundation::ReactiveProperty<double>& SecondsLeft() const = 0;
  virtual std::int64_t SpeedUpTimeInSeconds() const = 0;
  virtual const foundation::ReactiveProperty<double>& UnlockCost() const = 0;
  virtual const foundation::ReactiveProperty<bool>& CanUnlock() const = 0;
  virtual const foundation::ReactiveProperty<double>& UnlockTimeInSeconds() const = 0;
  virtual void StartUnlocking() = 0;     // pays; refused with an error in the log
  virtual void SetUnlocked() = 0;        // collects what is finished
  virtual void SpeedUpUnlocking() = 0;   // by the time above
  virtual void SetUnlockFinished() = 0;  // ends the construction now
  virtual std::shared_ptr<const analytics::EconomyTransactionPayload> GetEconomyTransactionPayload() const = 0;  // of finishing now
};

class IFireStationUnlockModel : public IUnlockableArea {
 public:
  virtual int FireStationId() const = 0;
};

class IAreaComplexModel : public IUnlockableArea {
 public:
  virtual AreaComplexType Complex() const = 0;
  virtual int FireStationId() const = 0;
};

class IAreaComplexModelPool {
 public:
  virtual ~IAreaComplexModelPool() = default;
  virtual IAreaComplexModel* GetComplexByArea(AreaType areaType) = 0;  // null when the area belongs to none
  virtual IAreaComplexModel& GetComplex(AreaComplexType complex) = 0;
  virtual const std::vector<IAreaComplexModel*>& AllComplexes() = 0;
};

class IAreaModel : public IUnlockableArea {
 public:
  virtual const station::AreaId& AreaId() const = 0;
  virtual int MaxLevel() const = 0;
  virtual const foundation::ReactiveProperty<int>& Level() const = 0;  // from 1
  virtual const foundation::ReactiveProperty<AreaUpgradeState>& UpgradeState() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsMaxLevel() const = 0;
  virtual void SetLevel(int level) = 0;  // no further than the top level; a construction under way is dropped
};

class IAreaModelPool {
 public:
  virtual ~IAreaModelPool() = default;
  virtual const std::vector<AreaType>& AreaTypes() = 0;
  virtual IAreaModel& GetArea(AreaType areaType) = 0;  // throws for an area that the station lacks
  virtual const std::vector<IAreaModel*>& GetAreas() = 0;
};

// Every change of these values is stored.
class IAreaPersistence {
 public:
  virtual ~IAreaPersistence() = default;
  virtual const std::vector<IUpgradeableItemPersistence*>& Items() = 0;
  virtual IUpgradeableItemPersistence* GetItem(int itemId) = 0;  // null when the area has no such item
  virtual foundation::ReactiveProperty<AreaUpgradeState>& UpgradeState() = 0;
  virtual foundation::ReactiveProperty<int>& Level() = 0;
  virtual foundation::ReactiveProperty<foundation::DateTime>& ConstructionStarted() = 0;
  virtual foundation::ReactiveProperty<AreaUnlockState>& UnlockState() = 0;
};

// A station as it is stored.
class IFireStationPersistence {
 public:
  virtual ~IFireStationPersistence() = default;
  virtual int FireStationId() const = 0;
  virtual const foundation::Dictionary<AreaType, IAreaPersistence*>& Areas() = 0;  // in the stored order
};

// A station while its city is shown: everything in it finds everything else through here, also while it is being built up.
class IFireStationModel {
 public:
  virtual ~IFireStationModel() = default;
  virtual int FireStationId() const = 0;
  virtual IAreaModelPool& AreaModelPool() = 0;
  virtual IAreaComplexModelPool& AreaComplexModelPool() = 0;
  virtual IUpgradeableItemPool& UpgradeableItemPool() = 0;
  virtual IFireStationUnlockModel& FireStationUnlockModel() = 0;
};

}  // namespace station
