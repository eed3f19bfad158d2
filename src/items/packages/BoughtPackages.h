// Which packages the player has bought, over their section of the savegame.
#pragma once

#include <map>

#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"
#include "items/PackageInterfaces.h"

namespace items {

// Also knows what was bought long ago and exists no more.
class IapPackageCollectionPersistence final : public foundation::Implements<IIapPackageCollectionPersistence> {
 public:
  IapPackageCollectionPersistence(IapSavegame& savegame, IIapProductCatalogue& catalogue, foundation::IDisposer& disposer);

  foundation::ReactiveProperty<bool>& IsOwned(int iapId) override { return owned_.at(iapId); }
  const foundation::ReactiveProperty<int>& TotalPurchasedCount() const override { return total_; }
  void RegisterConsumableIapPurchase() override { Count(1); }

 private:
  void Count(int purchases) { total_.Set(foundation::ToInt(static_cast<double>(total_.Value()) + purchases)); }

  IapSavegame& savegame_;
  foundation::ReactiveProperty<int> total_;
  std::map<int, foundation::ReactiveProperty<bool>> owned_;
};

class FollowupIapOfferCollectionPersistence final : public foundation::Implements<IFollowupIapOfferCollectionPersistence> {
 public:
  FollowupIapOfferCollectionPersistence(IapSavegame& savegame, IIapProductCatalogue& catalogue, foundation::IDisposer& disposer);
  foundation::ReactiveProperty<bool>& IsOwned(int iapId, events::EventTheme theme) override { return owned_.at({iapId, theme}); }

 private:
  std::map<std::pair<int, events::EventTheme>, foundation::ReactiveProperty<bool>> owned_;
};

}  // namespace items
