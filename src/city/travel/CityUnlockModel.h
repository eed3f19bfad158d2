// A city that can be bought with the cash of another one.
#pragma once

#include "city/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/ReactiveProperty.h"

namespace economy {
class ICashPersistence;
class ICashPersistencePool;
}  // namespace economy

namespace city {

class CityUnlockModel final {
 public:
  CityUnlockModel(CityId cityId, const CityConfig& cities, const IActiveCityIdProvider& shown, ICityPersistencePool& persistence,
                  economy::ICashPersistencePool& cash, foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<CityState>& State() const { return state_; }
  const foundation::ReactiveProperty<bool>& CanUnlock() const { return canUnlock_; }  // there is enough cash
  // Pays for the city. False, and nothing happens, if it is unlocked already or costs too much.
  bool Unlock();

 private:
  const CityId cityId_;
  const CitySettings& settings_;
  ICityPersistencePool& persistence_;
  economy::ICashPersistence& payingCash_;
  foundation::ReactiveProperty<bool> canUnlock_;
  foundation::ReactiveProperty<CityState> state_;
};

using CityUnlockModelFactory = foundation::Factory<CityUnlockModel(CityId)>;

}  // namespace city
