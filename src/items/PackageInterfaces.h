// What the other folders ask of packages: sets of things that are bought together, for cash or in the store of the phone.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "items/Interfaces.h"

namespace foundation {
template <class T>
class IObservable;
struct Unit;
}  // namespace foundation

namespace items {

// Whether a package can be had.
class IAvailabilityStrategy {
 public:
  virtual ~IAvailabilityStrategy() = default;
  virtual const foundation::ReactiveProperty<bool>& IsOwned() const = 0;  // for good
  virtual const foundation::ReactiveProperty<bool>& IsAvailable() const = 0;
};

class IPackageModel {
 public:
  virtual ~IPackageModel() = default;
  virtual items::ProductType ProductType() const = 0;
  virtual const std::vector<RewardItem>& RewardItems() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsOwned() const = 0;
  virtual const foundation::ReactiveProperty<bool>& IsAvailable() const = 0;
  virtual const foundation::ReactiveProperty<bool>& CanPurchase() const = 0;
  virtual const foundation::IObservable<foundation::Unit>& OnPackagePurchased() const = 0;  // before the player has got anything
  // Takes the price once and gives the things once; does nothing when it can't be bought.
  virtual void Purchase() = 0;
};

// For real money, or for the cash that its counterpart costs.
class IIapPackageModel : public IPackageModel {
 public:
  virtual int IapId() const = 0;
  virtual const foundation::ReactiveProperty<std::string>& LocalizedPrice() const = 0;
  virtual IAvailabilityStrategy& AvailabilityStrategy() const = 0;
  virtual bool ContainsRewardOfType(GameItemType type) const = 0;
  virtual double GetRewardAmountOfType(GameItemType type) const = 0;  // all of them together
};

// For the cash of the city.
class IIgpPackageModel : public IPackageModel {
 public:
  virtual int IgpId() const = 0;
  virtual double Cost() const = 0;
};

template <class Package>
class IPackageCollectionModel {
 public:
  virtual ~IPackageCollectionModel() = default;
  virtual const std::vector<Package*>& GetPackages() const = 0;                      // in the order of the table
  virtual std::vector<Package*> GetPackages(const std::vector<int>& ids) const = 0;  // likewise; without those that don't exist
  virtual Package& GetPackage(int id) const = 0;                                     // throws std::out_of_range
  virtual Package* TryGetPackage(int id) const = 0;                                  // null when there is none
  virtual const foundation::IObservable<Package*>& OnPurchaseComplete() const = 0;
};
using IIapPackageCollectionModel = IPackageCollectionModel<IIapPackageModel>;
using IIgpPackageCollectionModel = IPackageCollectionModel<IIgpPackageModel>;

}  // namespace items
