#pragma once

#include "foundation/ContextParts.h"
#include "shop/ConfigTypes.h"
#include "shop/Interfaces.h"

namespace shop {

class PackageTermsProvider final : public foundation::Implements<IPackageTermsProvider> {
 public:
  explicit PackageTermsProvider(const ShopPackagesConfig& config) : config_(config) {}
  IapPackageTerms GetIapTerms(int iapId) const override;
  PackageTerms GetIgpTerms(int igpId) const override;

 private:
  const ShopPackagesConfig& config_;
};

}  // namespace shop
