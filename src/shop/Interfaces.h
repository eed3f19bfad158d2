// Interfaces of the shop for the other folders.
#pragma once

#include <optional>

#include "backend/Forward.h"
#include "engine/Forward.h"
#include "foundation/Forward.h"
#include "shop/Types.h"

namespace shop {

// The chests on the shop's shelves, for the arrows of tutorials.
class IChestShopItemViewPool {
 public:
  virtual ~IChestShopItemViewPool() = default;
  virtual engine::Element* GetViewByIgpId(int igpId) const = 0;  // null until the shop has been opened
};

// The boosts on the shop's shelves, for the arrows of tutorials.
class IBoostShopItemViewPool {
 public:
  virtual ~IBoostShopItemViewPool() = default;
  virtual engine::Element* GetViewByIgpId(int igpId) const = 0;
};

class IShopUnlockModel {
 public:
  virtual ~IShopUnlockModel() = default;
  virtual const foundation::ReactiveProperty<bool>& IsUnlocked() const = 0;
};

// When each package is for sale.
class IPackageTermsProvider {
 public:
  virtual ~IPackageTermsProvider() = default;
  virtual IapPackageTerms GetIapTerms(int iapId) const = 0;
  virtual PackageTerms GetIgpTerms(int igpId) const = 0;
};

// The current sale of one theme.
class IShopEventTrackingModel {
 public:
  using Event = backend::RemoteEvent<ShopEventAppearance>;
  virtual ~IShopEventTrackingModel() = default;
  virtual const foundation::ReactiveProperty<std::optional<Event>>& CurrentEvent() const = 0;    // empty without a sale
  virtual const foundation::ReactiveProperty<std::optional<double>>& TimeRemaining() const = 0;  // seconds; empty without a sale
};
class IShopEventTrackingModelPool {
 public:
  virtual ~IShopEventTrackingModelPool() = default;
  virtual IShopEventTrackingModel& GetEventTrackingModel(ShopEventTheme theme) = 0;
};

// Adds a sale that isn't in the calendar, for tests and developers.
class ICheatBackendShopEventModifier {
 public:
  virtual ~ICheatBackendShopEventModifier() = default;
  virtual void PublishOverrideShopEvent(const IShopEventTrackingModel::Event& event) = 0;  // replaces a sale with the same id
};

// How long each package is still for sale.
class IShopItemTimerModelFactory {
 public:
  virtual ~IShopItemTimerModelFactory() = default;
  virtual foundation::Observable<double> ObserveTimeRemaining(int iapId) = 0;  // seconds; never publishes for a package without an end
};

}  // namespace shop
