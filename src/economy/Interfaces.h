// What the other folders ask of the economy.
#pragma once

#include <memory>

#include "economy/Types.h"
#include "foundation/Observable.h"
#include "foundation/Time.h"

namespace analytics {
struct EconomyTransactionPayload;
}
namespace foundation {
template <class>
class Factory;
template <class T>
class ReactiveProperty;
}  // namespace foundation
namespace station {
class IFireStationPersistence;
}

namespace economy {

// The cash of one city. A level binds that of the city that it shows.
class ICashPersistence {
 public:
  virtual ~ICashPersistence() = default;
  virtual foundation::ReactiveProperty<double>& Cash() = 0;  // every change is stored; setting it may go below 0
  virtual foundation::Observable<bool> CanBuy(const foundation::IObservable<double>& price) = 0;
  virtual void Add(double amount) = 0;      // a loss takes no more than there is
  virtual bool TryDeduct(double cost) = 0;  // false, and nothing is taken, when there is too little
};

class ICashPersistencePool {
 public:
  virtual ~ICashPersistencePool() = default;
  virtual ICashPersistence& GetPersistence(city::CityId cityId) = 0;  // a new city has its initial cash
};

// Gems are the cash of the current city. Prices in gems are turned into cash before anybody asks here.
class IGemsPersistence {
 public:
  virtual ~IGemsPersistence() = default;
  virtual foundation::ReactiveProperty<double>& Gems() = 0;  // ask anew after a change of city
  virtual foundation::Observable<bool> CanBuy(const foundation::IObservable<double>& price) = 0;
  virtual bool TryDeduct(double cost) = 0;
};

// Gems for features that tell the statistics what they were spent on.
class IPremiumCurrencyModel {
 public:
  using Payload = std::shared_ptr<const analytics::EconomyTransactionPayload>;

  virtual ~IPremiumCurrencyModel() = default;
  virtual const foundation::ReactiveProperty<double>& Amount() = 0;
  virtual foundation::Observable<bool> CanBuy(const foundation::IObservable<double>& price) = 0;
  virtual bool TryDeduct(double amount, const Payload& payload) = 0;
  virtual void Add(double amount, const Payload& payload) = 0;
};

// What the staff of one station costs.
class IWagesModel {
 public:
  virtual ~IWagesModel() = default;
  virtual const foundation::ReactiveProperty<double>& TotalWagesPerGameHour() const = 0;
  // The total follows these wages until the owner ends.
  virtual void AddWage(const foundation::ReactiveProperty<double>& wagesPerGameHour, foundation::IDisposer& owner) = 0;
};

// The clock of the game: one of its hours lasts a minute. It stands still while the game is away or a tutorial has the player.
class IGameTimeModel {
 public:
  virtual ~IGameTimeModel() = default;
  virtual const foundation::ReactiveProperty<foundation::Ticks>& GameTime() const = 0;  // of the day, in whole minutes
  virtual const foundation::ReactiveProperty<std::uint32_t>& CurrentDay() const = 0;
  virtual const foundation::ReactiveProperty<int>& Hours() const = 0;  // of the day
  virtual void SkipToTime(foundation::Ticks time) = 0;
  virtual double RealSecondsToGameSeconds(double seconds) const = 0;
  virtual double GameSecondsToRealSeconds(double seconds) const = 0;
  virtual double ConvertValuePerGameHourToPerRealMinute(double valuePerGameHour) const = 0;
  virtual void SetIsEnabled(bool enabled) = 0;
};

// What all boosts together make of the income.
class ITotalBoostModel {
 public:
  virtual ~ITotalBoostModel() = default;
  virtual const foundation::ReactiveProperty<double>& BoostFactor() const = 0;
  virtual const foundation::ReactiveProperty<double>& ShortestNonPermanentBoostRemainingSeconds() const = 0;  // 0 while none runs
  virtual void AddTimeToTimedBoost(std::int64_t seconds, double factor) = 0;
};

// What one station earns and costs.
class IFireStationCashFlowProvider {
 public:
  virtual ~IFireStationCashFlowProvider() = default;
  virtual IWagesModel& WagesModel() = 0;
  virtual const foundation::ReactiveProperty<double>& CaptainItemsPassiveIncomeBoost() const = 0;  // 1 without captains
};

using FireStationCashFlowProviderFactory = foundation::Factory<IFireStationCashFlowProvider(station::IFireStationPersistence&)>;

class ICityCashFlowProvider {
 public:
  virtual ~ICityCashFlowProvider() = default;
  virtual const foundation::ReactiveProperty<bool>& IsWaterStationBottleneck() const = 0;
};

// Per game hour, of the city on show.
class IHourlyIncomeModel {
 public:
  virtual ~IHourlyIncomeModel() = default;
  virtual const foundation::ReactiveProperty<double>& Income() const = 0;
  virtual const foundation::ReactiveProperty<double>& Wages() const = 0;
  virtual const foundation::ReactiveProperty<double>& Profit() const = 0;
  virtual const foundation::IObservable<double>& OnHourlyProfitReceived() const = 0;  // after it has been paid
};

}  // namespace economy
