#include "shop/checkout/FollowupPurchases.h"

#include "events/Interfaces.h"
#include "foundation/Logger.h"
#include "foundation/ReactiveProperty.h"

namespace shop {

FollowupPurchases::FollowupPurchases(const items::IIapProductCatalogue& catalogue, const items::IIapPackageCollectionModel& packages,
                                     items::IFollowupIapOfferCollectionPersistence& bought, const events::IEventCityFeatureModel& events,
                                     foundation::ILogger& logger, foundation::IDisposer& disposer)
    : events_(events), logger_(logger) {
  packages.OnPurchaseComplete().Subscribe(disposer, [this, &catalogue, &bought](const items::IIapPackageModel* package) {
    if (theme_ && catalogue.GetPackage(package->IapId()).Type == items::IapType::Followup)
      bought.IsOwned(package->IapId(), *theme_).Set(true);
  });
}

void FollowupPurchases::Purchase(items::IIapPackageModel& package) {
  events::IEventCityModel* const event = events_.Current().Value().Get();
  if (!event) return logger_.Error("Couldn't purchase followup offer: No event is active!");
  theme_ = event->MetaModel().Theme();
  package.Purchase();
}

}  // namespace shop
