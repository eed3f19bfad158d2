// All packages that there are, with what is in them.
#pragma once

#include "foundation/ContextParts.h"
#include "items/PackageInterfaces.h"

namespace tables {
class IImportEntityProvider;
}

namespace items {

// A phone's store doesn't sell what its column in the table calls "UNAVAILABLE". Elsewhere everything counts.
enum class StorePlatform { Android, Ios, Other };

class IapProductCatalogue final : public foundation::Implements<IIapProductCatalogue> {
 public:
  IapProductCatalogue(StorePlatform platform, tables::IImportEntityProvider& tables, IGameItemData& items);
  const std::vector<IapPackage>& GetPackages() const override { return packages_; }

 private:
  std::vector<IapPackage> packages_;
};

// Throws when a counterpart of a package for money is missing: somebody would get that package for nothing.
class IgpProductCatalogue final : public foundation::Implements<IIgpProductCatalogue> {
 public:
  IgpProductCatalogue(tables::IImportEntityProvider& tables, IGameItemData& items);
  const std::vector<IgpPackage>& GetPackages() const override { return packages_; }

 private:
  std::vector<IgpPackage> packages_;
};

}  // namespace items
