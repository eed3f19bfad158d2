// What the other folders ask of the shop, and of the store of the phone.
#pragma once

#include <memory>

#include "shop/Types.h"

namespace foundation {
template <class T>
class IObservable;
template <class T>
class ReactiveProperty;
}  // namespace foundation

namespace shop {

class IShopModel {
 public:
  virtual ~IShopModel() = default;
  virtual void OpenAt(ShopSection section) = 0;  // at its top, if that section can't be seen
};

// The same for the shop of event cities, which sells other things.
class IEventShopModel {
 public:
  virtual ~IEventShopModel() = default;
  virtual void OpenAt(ShopSection section) = 0;
};

class IShopUnlockModel {
 public:
  virtual ~IShopUnlockModel() = default;
  virtual const foundation::ReactiveProperty<bool>& IsUnlocked() const = 0;
};

struct PendingPurchase;

// Sells packages for real money. What has a counterpart among the packages for cash is bought with cash instead.
class IIapService {
 public:
  virtual ~IIapService() = default;
  virtual const foundation::ReactiveProperty<bool>& IsInitialized() const = 0;  // the store of the phone has answered
  virtual const foundation::ReactiveProperty<bool>& IsPurchaseInProgress() const = 0;
  virtual const foundation::ReactiveProperty<int>& PurchasedIapId() const = 0;  // to be given now, then confirmed; else 0
  virtual const foundation::IObservable<std::shared_ptr<PendingPurchase>>& OnPurchasePending() const = 0;
  virtual const foundation::IObservable<std::shared_ptr<PendingPurchase>>& OnPurchaseCompleted() const = 0;
  virtual void Purchase(int iapId) = 0;
  virtual void Confirm(const std::shared_ptr<PendingPurchase>& purchase) = 0;  // null for one paid with cash
  virtual void Restore() = 0;
};

}  // namespace shop
