// What the other folders ask of the shop.
#pragma once

#include <optional>

#include "backend/Forward.h"
#include "engine/Forward.h"
#include "foundation/Forward.h"
#include "shop/Types.h"

namespace shop {

// The chests on its shelves, for whoever points at one.
class IChestShopItemViewPool {
 public:
  virtual ~IChestShopItemViewPool() = default;
  virtual engine::Element* GetViewByIgpId(int igpId) const = 0;  // null until the shop has been opened
};

// Likewise the boosts.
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

// When packages can be had.
class IPackageTermsProvider {
 public:
  virtual ~IPackageTermsProvider() = default;
  virtual IapPackageTerms GetIapTerms(int iapId) const = 0;
  virtual PackageTerms GetIgpTerms(int igpId) const = 0;
};

// The sales of one theme.
class IShopEventTrackingModel {
 public:
  using Event = backend::RemoteEvent<ShopEventAppearance>;
  virtual ~IShopEventTrackingModel() = default;
  virtual const foundation::ReactiveProperty<std::optional<Event>>& CurrentEvent() const = 0;    // empty when there is none
  virtual const foundation::ReactiveProperty<std::optional<double>>& TimeRemaining() const = 0;  // seconds, likewise
};
class IShopEventTrackingModelPool {
 public:
  virtual ~IShopEventTrackingModelPool() = default;
  virtual IShopEventTrackingModel& GetEventTrackingModel(ShopEventTheme theme) = 0;
};

// Adds a sale that no calendar knows: for tests and debugging.
class ICheatBackendShopEventModifier {
 public:
  virtual ~ICheatBackendShopEventModifier() = default;
  virtual void PublishOverrideShopEvent(const IShopEventTrackingModel::Event& event) = 0;  // in the place of an older one of its id
};

// How long packages are still for sale.
class IShopItemTimerModelFactory {
 public:
  virtual ~IShopItemTimerModelFactory() = default;
  virtual foundation::Observable<double> ObserveTimeRemaining(int iapId) = 0;  // seconds; silent for what has no end
};

}  // namespace shop
