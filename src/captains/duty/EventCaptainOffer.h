// The captain who can be bought while the event in his city goes on: first in the list of those for a room, if he would work there.
// Only real money buys him, so he isn't there before a store has answered.
#pragma once

#include "captains/Interfaces.h"
#include "foundation/Disposer.h"
#include "foundation/ReactiveProperty.h"

namespace engine {
class Interface;
}
namespace events {
class IEventCityFeatureModel;
enum class EventTheme;
}  // namespace events
namespace foundation {
class ILocalizationService;
}
namespace items {
class IIapPackageModel;
template <class Package>
class IPackageCollectionModel;
}  // namespace items
namespace shop {
class IFullscreenIapPackageModel;
class IIapService;
class IPackageTermsProvider;
class IShopItemTimerModelFactory;
class IShopUnlockModel;
}  // namespace shop

namespace captains {

class EventCaptainOffer final {
 public:
  EventCaptainOffer(engine::Element& list, station::AreaType room, engine::Interface& interface, ICaptainModelPool& captains,
                    const ICaptainEffectsVisualResourcesProvider& effects, const events::IEventCityFeatureModel* event,
                    const items::IPackageCollectionModel<items::IIapPackageModel>& packages, const shop::IPackageTermsProvider& terms,
                    const shop::IIapService& store, const shop::IShopUnlockModel& shop, shop::IShopItemTimerModelFactory& timers,
                    shop::IFullscreenIapPackageModel& offer, const foundation::ILocalizationService& texts,
                    foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<bool>& IsVisible() const { return isVisible_; }

 private:
  const items::IIapPackageModel* FindPackage(events::EventTheme theme) const;
  void Show(const items::IIapPackageModel& package);

  engine::Element& list_;
  const station::AreaType room_;
  engine::Interface& interface_;
  ICaptainModelPool& captains_;
  const ICaptainEffectsVisualResourcesProvider& effects_;
  const items::IPackageCollectionModel<items::IIapPackageModel>& packages_;
  const shop::IPackageTermsProvider& terms_;
  const shop::IIapService& store_;
  const shop::IShopUnlockModel& shop_;
  shop::IShopItemTimerModelFactory& timers_;
  shop::IFullscreenIapPackageModel& offer_;
  const foundation::ILocalizationService& texts_;
  foundation::CustomLifecycle shown_;
  foundation::ReactiveProperty<bool> isVisible_;
};

using EventCaptainOfferFactory = foundation::Factory<EventCaptainOffer(engine::Element& list, station::AreaType, foundation::IDisposer&)>;

}  // namespace captains
