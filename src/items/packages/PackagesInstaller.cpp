#include "items/packages/PackagesInstaller.h"

#include "analytics/Interfaces.h"
#include "app/Interfaces.h"
#include "backend/Interfaces.h"
#include "city/Interfaces.h"
#include "economy/Interfaces.h"
#include "foundation/Localization.h"
#include "items/packages/BoughtPackages.h"
#include "items/packages/LimitedPurchases.h"
#include "items/packages/PackageModels.h"
#include "items/packages/PackageProcessor.h"
#include "items/packages/ProductCatalogue.h"
#include "savegame/Interfaces.h"
#include "tables/Interfaces.h"
#include "tutorials/Interfaces.h"

namespace items {

void PackageCatalogueInstaller::Install(foundation::Context& project) {
  project.Bind<IapProductCatalogue>(StorePlatform::Other);
  project.Bind<IgpProductCatalogue>();
}

void BoughtPackagesInstaller::Install(foundation::Context& savegame) {
  savegame.Bind<IapPackageCollectionPersistence>();
  savegame.Bind<FollowupIapOfferCollectionPersistence>();
}

void PackagesInstaller::Install(foundation::Context& level) {
  level.Bind<Occasions>();
  level.Bind<LimitedPurchasesModel<IapPackage>>();
  level.Bind<LimitedPurchasesModel<IgpPackage>>();
  level.Bind<AvailabilityRules>();
  level.Bind<PackageProcessor>();
  level.BindFactory<IgpPackageModel, IgpPackageModelFactory>();
  level.Bind<IgpPackageCollectionModel>();
  level.BindFactory<IapPackageModel, IapPackageModelFactory>();
  level.BindAtOnce<IapPackageCollectionModel>();  // they give what the store says has been paid for
}

}  // namespace items
