// Which packages the player has for good, and which he can have now.
#pragma once

#include <set>

#include "foundation/ReactiveProperty.h"
#include "items/PackageInterfaces.h"
#include "items/packages/Occasions.h"

namespace economy {
class IBoostPool;
class ITimedBoostData;
class ITotalBoostModel;
}  // namespace economy
namespace foundation {
class ILogger;
}
namespace savegame {
class IOccursOncePersistence;
}

namespace items {

struct Availability {
  Occasions::Condition IsOwned, IsAvailable;
};

// The rule for each package. What only real money buys also needs a connection. Throws for packages that aren't sold once or again
// and again.
class AvailabilityRules {
 public:
  AvailabilityRules(const Occasions& occasions, shop::IPackageTermsProvider& terms, IIapProductCatalogue& iapPackages,
                    IIgpProductCatalogue& igpPackages, IGameItemCollectionModel& items, IIapPackageCollectionPersistence& bought,
                    IFollowupIapOfferCollectionPersistence& followups, ILimitedPurchasesIapModel& limits, economy::IBoostPool& boosts,
                    economy::ITotalBoostModel& totalBoost, economy::ITimedBoostData& boostData, savegame::IOccursOncePersistence& once,
                    foundation::ILogger& logger);

  Availability Find(const IapPackage& package) const;
  Availability Find(const IgpPackage& package) const;

 private:
  using Condition = Occasions::Condition;

  Availability FindConsumable(const IapPackage& package, const shop::IapPackageTerms& terms) const;
  Availability FindNonConsumable(const IapPackage& package, const shop::IapPackageTerms& terms) const;
  Availability FindFollowup(const IapPackage& package, const shop::IapPackageTerms& terms) const;
  Condition IsUnlocked(const shop::IapPackageTerms& terms) const;
  Condition HoldsNews(const IapPackage& combo) const;                     // enough things that the player doesn't have
  Condition WasBought(int limitedIapId) const;                            // at least once
  Condition EndsBeforeEvent(const std::set<double>& boostFactors) const;  // one of these boosts does
  double BoostFactor(const IgpPackage& boost) const;
  std::vector<Condition> FindKept(const IapPackage& package) const;  // whether he has the things in it that he keeps, one by one
  Availability Refuse(const char* reason, const IapPackage& package) const;

  const Occasions& occasions_;
  shop::IPackageTermsProvider& terms_;
  IIapProductCatalogue& iapPackages_;
  IIgpProductCatalogue& igpPackages_;
  IGameItemCollectionModel& items_;
  IIapPackageCollectionPersistence& bought_;
  IFollowupIapOfferCollectionPersistence& followups_;
  ILimitedPurchasesIapModel& limits_;
  economy::IBoostPool& boosts_;
  economy::ITotalBoostModel& totalBoost_;
  economy::ITimedBoostData& boostData_;
  savegame::IOccursOncePersistence& once_;
  foundation::ILogger& logger_;
};

}  // namespace items
