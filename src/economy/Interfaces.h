// What the other folders ask of the economy.
#pragma once

#include <memory>
#include <optional>

#include "economy/Types.h"
#include "foundation/EnumArray.h"
#include "foundation/Observable.h"
#include "foundation/Time.h"
#include "station/Types.h"

namespace analytics {
struct EconomyTransactionPayload;
}
namespace foundation {
template <class>
class Factory;
template <class T>
class ReactiveProperty;
template <class T>
class ReactiveCollection;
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

// A stretch of the device's clock. Throws std::invalid_argument when it ends before it begins.
struct DateTimeInterval {
  DateTimeInterval(foundation::DateTime from, foundation::DateTime to);
  bool operator==(const DateTimeInterval&) const = default;

  foundation::DateTime FromTimestamp;
  foundation::DateTime ToTimestamp;
};

// Multiplies the income while it is active.
class ITimedBoost {
 public:
  virtual ~ITimedBoost() = default;
  virtual DateTimeInterval BoostTimeInterval() const = 0;  // all time there is, for a permanent one
  virtual double Factor() const = 0;
  virtual BoostType Type() const = 0;
  virtual BoostKind Kind() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsActive() const = 0;
  virtual const foundation::ReactiveProperty<double>& RemainingActiveSeconds() const = 0;  // 0 while it isn't
};

// What all boosts of the city on show together make of its income.
class ITotalBoostModel {
 public:
  virtual ~ITotalBoostModel() = default;
  virtual const foundation::ReactiveProperty<double>& BoostFactor() const = 0;                                // 1 without boosts
  virtual const foundation::ReactiveProperty<double>& ShortestNonPermanentBoostRemainingSeconds() const = 0;  // 0 while none runs
  // Starts a boost, or lets one of exactly that factor run longer; a negative time shortens it.
  virtual void AddTimeToTimedBoost(std::int64_t seconds, double factor) = 0;
};

// All boosts that there are, active or not.
class IBoostPool {
 public:
  virtual ~IBoostPool() = default;
  virtual const foundation::ReactiveCollection<ITimedBoost*>& AllBoosts() const = 0;  // none ever leaves
  virtual void AddBoost(ITimedBoost& boost) = 0;  // for one that others keep: it must live as long as the level
  virtual double GetConsumableBoostRemainingSeconds(double factor) const = 0;                 // 0 while it doesn't run
  virtual const foundation::ReactiveProperty<double>& TotalPermanentBoostFactor() const = 0;  // of those that the player has bought
};

// The boost that a player may have again and again, up to a limit.
class IAdTimedBoostModel {
 public:
  virtual ~IAdTimedBoostModel() = default;
  virtual const ITimedBoost& Boost() const = 0;
  virtual void AddBoostTime() = 0;
};

// The tables of boosts and of the time away that counts. They throw std::out_of_range for what they lack.
class ITimedBoostData {
 public:
  virtual ~ITimedBoostData() = default;
  virtual double GetFactor(int boostId) const = 0;
  virtual std::int64_t GetDuration(int boostId) const = 0;  // seconds
};
class IPermanentIncomeBoostData {
 public:
  virtual ~IPermanentIncomeBoostData() = default;
  virtual double GetFactor(PermanentIncomeBoostType type) const = 0;
};
class IIdleItemExtensionData {
 public:
  virtual ~IIdleItemExtensionData() = default;
  virtual double GetExtensionTimeInSeconds(IdleTimeExtensionType type) const = 0;
};

template <class Value>
using ByIncident = foundation::EnumArray<station::IncidentType, Value, 2>;
template <class Value>
using ByArea = foundation::EnumArray<station::AreaType, Value, 9>;

// What a station makes of calls of one type in each second of real time, by its things and people, not by their steps. A call
// goes through one room after the other, and each may let fewer through.
struct IncidentRates {
  double Spawned = 0;             // calls that come in
  double Equipment = 0;           // crews that the lockers are enough for
  double GarageFullyStaffed = 0;  // calls that the vehicles have time for
  double StaffEfficiency = 0;     // 1: there is somebody for each seat
  double Garage = 0;              // calls that the crews there are have time for
  double Processed = 0;           // by both rooms
  double Weighed = 0;             // of these, those whose crews find a place to rest afterwards
  double Final = 0;               // of these, those that somebody answers
  double Completed = 0;           // of these, those that come in and that there is water for
  double CashPerIncident = 0;
  double PassiveIncome = 0;
  bool operator==(const IncidentRates&) const = default;
};

// What one station does, earns and costs in each second of real time.
struct StationRates {
  double Lobby = 0;                                               // calls that the operators can answer
  double KitchenStaff = 0, BathroomStaff = 0, CooldownStaff = 0;  // people who can rest there, and in both
  double Kitchen = 0, Bathroom = 0;                               // the same in calls
  double ReturningStaff = 0;                                      // people who would like to rest
  double ProcessedPercentage = 0;                                 // of them find a place, up to 1
  double AssignedPercentage = 0;                                  // of their calls are answered, up to 1
  ByIncident<IncidentRates> Incidents;

  double ItemsBoost = 1;  // by captains
  ByArea<double> ItemsIncome, Wages;
  double TotalIncidentsIncome = 0, TotalItemsIncome = 0, TotalWages = 0;
  double WagesPerGameHour = 0;
  double PassiveIncomeWithoutBoosts = 0;
  double PassiveIncome = 0;
  bool operator==(const StationRates&) const = default;
};

class IFireStationCashFlowProvider {
 public:
  virtual ~IFireStationCashFlowProvider() = default;
  virtual const foundation::ReactiveProperty<StationRates>& Rates() const = 0;
};

using FireStationCashFlowProviderFactory = foundation::Factory<IFireStationCashFlowProvider(station::IFireStationPersistence&)>;

// The same for all stations of the city together, and what its water station does for their fire trucks.
struct CityRates {
  double WaterProduction = 0, WaterUsage = 0;
  double RefilledTrucks = 0, TrucksToRefill = 0;
  double WaterEfficiency = 1;  // below 1 fires wait for water
  double WagesPerGameHour = 0;
  double TotalWages = 0;
  double PassiveIncomeWithoutBoosts = 0;
  double PassiveIncome = 0;
  bool IsWaterStationBottleneck() const { return WaterEfficiency < 1; }
  bool operator==(const CityRates&) const = default;
};

class ICityCashFlowProvider {
 public:
  virtual ~ICityCashFlowProvider() = default;
  virtual const foundation::ReactiveProperty<CityRates>& Rates() const = 0;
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

// How long the city on show has earned without its player.
class IIdleCashOfflineSecondsModel {
 public:
  virtual ~IIdleCashOfflineSecondsModel() = default;
  virtual const foundation::ReactiveProperty<std::int64_t>& OfflineSeconds() const = 0;  // not yet collected, all of them
  virtual const foundation::ReactiveProperty<double>& MaxIdleTimeSeconds() const = 0;    // of them are paid
  virtual void AddSeconds(std::int64_t seconds) = 0;
  virtual void ResetIdleSeconds() = 0;
};

struct IdleCashCollectData {
  double IdleCash;        // may be a loss
  std::int64_t IdleTime;  // seconds, even if fewer are paid
  bool operator==(const IdleCashCollectData&) const = default;
};

// What it has earned in that time, until the player collects it.
class IIdleCashModel {
 public:
  virtual ~IIdleCashModel() = default;
  virtual const foundation::IObservable<foundation::Unit>& TriggerPanelOpen() const = 0;
  virtual const foundation::ReactiveProperty<std::optional<economy::IdleCashCollectData>>& IdleCashCollectData() const = 0;
  virtual const foundation::IObservable<double>& IdleCashReceived() const = 0;             // after it has been paid
  virtual foundation::ReactiveProperty<bool>& PanelDeferred() = 0;                         // while true, the panel waits
  virtual const foundation::ReactiveProperty<double>& TotalIdleCashPerSecond() const = 0;  // that the city would earn now
  virtual void GiveIdleCash() = 0;  // what IdleCashCollectData says; nothing when it is empty
  virtual void ResetIdleCash() = 0;
  virtual void SetIdleCashFactor(double factor) = 0;  // for debugging
};

}  // namespace economy
