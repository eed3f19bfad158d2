// The types of this folder that other headers only refer to.
#pragma once

namespace items {

class IEventShopModel;
class IFullscreenIapPackageModel;
class IGameItemCollectionModel;
class IGameItemData;
class IGameItemModel;
class IGameItemProcessorFacade;
class IIapPackageModel;
class IIgpPackageModel;
class IInterstitialIapPackageModel;
template <class Package>
class IPackageCollectionModel;
class IPendingInstantCashGameItemModel;
template <class Package>
class IProductCatalogue;
class IShopModel;
struct IapPackage;
struct IgpPackage;
struct RewardItem;

}  // namespace items
