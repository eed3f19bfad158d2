// What the other folders ask of the shop, and of the store of the phone.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>

#include "shop/Types.h"

namespace backend {
template <class TAppearance>
struct RemoteEvent;
}
namespace engine {
class Element;
}
namespace foundation {
template <class T>
class IObservable;
template <class T>
class Observable;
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

// The chests on its shelves, for whoever points at one.
class IChestShopItemViewPool {
 public:
  virtual ~IChestShopItemViewPool() = default;
  virtual engine::Element* GetViewByIgpId(int igpId) const = 0;  // null until the shop has been opened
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

// What the store of the phone says of its products.
struct ProductMetadata {
  std::string LocalizedPriceString;
  double LocalizedPrice = 0;
  std::string IsoCurrencyCode;
  bool operator==(const ProductMetadata&) const = default;
};
class IIapMetaDataProvider {
 public:
  virtual ~IIapMetaDataProvider() = default;
  virtual const foundation::ReactiveProperty<std::map<int, ProductMetadata>>& MetaDataDict()
      const = 0;  // by package; empty until it answers
};

// One package in large: on the whole screen, or as a card over the city. Only for those that the configuration dresses.
class IFullscreenIapPackageModel {
 public:
  virtual ~IFullscreenIapPackageModel() = default;
  virtual void OpenFor(int iapId) = 0;
};
class IInterstitialIapPackageModel {
 public:
  virtual ~IInterstitialIapPackageModel() = default;
  virtual void OpenFor(int iapId) = 0;
};

struct PendingPurchase;

// Sells packages for real money. What has a counterpart among the packages for cash is bought with cash instead.
class IIapService {
 public:
  virtual ~IIapService() = default;
  virtual const foundation::ReactiveProperty<bool>& IsInitialized() const = 0;  // the store of the phone has answered
  virtual const foundation::ReactiveProperty<bool>& IsPurchaseInProgress() const = 0;
  virtual const foundation::ReactiveProperty<int>& PurchasedIapId() const = 0;  // has been paid for and is given now; else 0
  virtual const foundation::IObservable<std::shared_ptr<PendingPurchase>>& OnPurchasePending() const = 0;
  virtual const foundation::IObservable<std::shared_ptr<PendingPurchase>>& OnPurchaseCompleted() const = 0;
  virtual void Purchase(int iapId) = 0;
  virtual void Confirm(const std::shared_ptr<PendingPurchase>& purchase) = 0;  // has been given
  virtual void Restore() = 0;
};

}  // namespace shop
