// What the other folders ask of the economy.
#pragma once

#include <memory>

#include "economy/Types.h"
#include "foundation/Observable.h"

namespace analytics {
struct EconomyTransactionPayload;
}
namespace foundation {
template <class T>
class ReactiveProperty;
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

}  // namespace economy
