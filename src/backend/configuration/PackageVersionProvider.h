#pragma once

#include <map>
#include <string_view>
#include <vector>

#include "backend/PackageInterfaces.h"
#include "foundation/Context.h"
#include "foundation/Fields.h"

namespace backend {

struct PackageInformation {
  std::string Identifier, Version;
  FIELDS(Identifier, Version)
};
struct PackageVersions {
  static constexpr std::string_view File = "PackageVersions";
  std::vector<PackageInformation> Packages;
  FIELDS(Packages)
};

// Invalid numbers become 0. Empty if there are fewer than three.
std::optional<PackageVersion> ParsePackageVersion(std::string_view text);

class PackageVersionProvider final : public foundation::Implements<IPackageVersionProvider> {
 public:
  explicit PackageVersionProvider(const PackageVersions& installed);
  std::optional<PackageVersion> TryGetVersion(const std::string& packageIdentifier) const override;

 private:
  std::map<std::string, PackageVersion> versions_;
};

}  // namespace backend
