// Interfaces that open the shop, or an offer for one package.
#pragma once

#include "items/Types.h"

namespace items {

class IShopModel {
 public:
  virtual ~IShopModel() = default;
  virtual void OpenAt(ShopSection section) = 0;  // at its top if the section isn't visible
};

// The shop of event cities, which sells other packages.
class IEventShopModel {
 public:
  virtual ~IEventShopModel() = default;
  virtual void OpenAt(ShopSection section) = 0;
};

// The panels that offer one package: on the full screen, or as a card over the city. The package needs an entry in their configuration.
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

}  // namespace items
