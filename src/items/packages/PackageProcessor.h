#pragma once

#include "items/PackageInterfaces.h"

namespace analytics {
class IAnalyticsBus;
class ICityContextProvider;
class IEconomyTransactionPayloadFactory;
}  // namespace analytics
namespace foundation {
class ILogger;
}

namespace items {

template <class Package>
class LimitedPurchasesModel;

// Gives the player what is in a package that has been paid for, and writes down that he has it.
class PackageProcessor {
 public:
  PackageProcessor(IGameItemProcessorFacade& items, IIapPackageCollectionPersistence& bought, LimitedPurchasesModel<IapPackage>& iapLimits,
                   LimitedPurchasesModel<IgpPackage>& igpLimits, analytics::IAnalyticsBus* analytics,
                   analytics::IEconomyTransactionPayloadFactory* payloads, analytics::ICityContextProvider* city,
                   foundation::ILogger& logger)
      : items_(items),
        bought_(bought),
        iapLimits_(iapLimits),
        igpLimits_(igpLimits),
        analytics_(analytics),
        payloads_(payloads),
        city_(city),
        logger_(logger) {}

  void Process(const IapPackage& package);
  void Process(const IgpPackage& package);

 private:
  void Give(const std::vector<RewardItem>& rewards);

  IGameItemProcessorFacade& items_;
  IIapPackageCollectionPersistence& bought_;
  LimitedPurchasesModel<IapPackage>& iapLimits_;
  LimitedPurchasesModel<IgpPackage>& igpLimits_;
  analytics::IAnalyticsBus* analytics_;  // null while nobody listens, and then the next two may be, too
  analytics::IEconomyTransactionPayloadFactory* payloads_;
  analytics::ICityContextProvider* city_;
  foundation::ILogger& logger_;
};

}  // namespace items
