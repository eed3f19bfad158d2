#pragma once

#include <optional>

#include "city/Types.h"
#include "events/Forward.h"
#include "foundation/Forward.h"
#include "items/PackageInterfaces.h"

namespace shop {

// Buys follow-up offers and stores the event in which they were bought: the next event offers them again.
class FollowupPurchases final {
 public:
  FollowupPurchases(const items::IIapProductCatalogue& catalogue, const items::IIapPackageCollectionModel& packages,
                    items::IFollowupIapOfferCollectionPersistence& bought, const events::IEventCityFeatureModel& events,
                    foundation::ILogger& logger, foundation::IDisposer& disposer);

  void Purchase(items::IIapPackageModel& package);

 private:
  const events::IEventCityFeatureModel& events_;
  foundation::ILogger& logger_;
  std::optional<city::EventTheme> theme_;  // at the latest purchase, which the store may confirm later
};

}  // namespace shop
