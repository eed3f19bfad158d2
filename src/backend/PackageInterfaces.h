// The services' clients are packages with versions of their own. They store and report their version with their data.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace backend {

struct PackageVersion {
  std::uint32_t Major = 0, Minor = 0, Patch = 0;
  std::optional<std::uint32_t> Preview{};  // only in unfinished versions
};
std::string ToText(const PackageVersion& version);  // "1.2.3" or "1.2.3-preview.4"

class IPackageVersionProvider {
 public:
  virtual ~IPackageVersionProvider() = default;
  virtual std::optional<PackageVersion> TryGetVersion(const std::string& packageIdentifier) const = 0;  // empty for an unknown package
};

}  // namespace backend
