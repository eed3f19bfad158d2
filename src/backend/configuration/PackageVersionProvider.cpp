#include "backend/configuration/PackageVersionProvider.h"

#include <fmt/format.h>

#include <charconv>
#include <ranges>
#include <stdexcept>

namespace backend {
namespace {

std::vector<std::string_view> Split(std::string_view text, char separator) {
  std::vector<std::string_view> parts;
  for (const auto part : std::views::split(text, separator)) parts.emplace_back(part.begin(), part.end());
  return parts;
}

std::uint32_t ReadNumber(std::string_view text) {
  std::uint32_t number = 0;
  const char* const end = text.data() + text.size();
  return std::from_chars(text.data(), end, number).ptr == end ? number : 0;
}

}  // namespace

std::string ToText(const PackageVersion& version) {
  const std::string numbers = fmt::format("{}.{}.{}", version.Major, version.Minor, version.Patch);
  return version.Preview ? fmt::format("{}-preview.{}", numbers, *version.Preview) : numbers;
}

std::optional<PackageVersion> ParsePackageVersion(std::string_view text) {
  const std::vector<std::string_view> numbers = Split(text.substr(0, text.find('-')), '.');
  if (numbers.size() < 3) return std::nullopt;
  PackageVersion version{ReadNumber(numbers[0]), ReadNumber(numbers[1]), ReadNumber(numbers[2])};
  if (const auto parts = Split(text, '-'); parts.size() == 2) version.Preview = ReadNumber(parts[1].substr(parts[1].rfind('.') + 1));
  return version;
}

PackageVersionProvider::PackageVersionProvider(const PackageVersions& installed) {
  for (const auto& [identifier, text] : installed.Packages) {
    const auto version = ParsePackageVersion(text);
    if (!version || !versions_.emplace(identifier, *version).second)
      throw std::runtime_error(fmt::format("{} needs one version, such as 1.2.3, in PackageVersions.json", identifier));
  }
}

std::optional<PackageVersion> PackageVersionProvider::TryGetVersion(const std::string& packageIdentifier) const {
  const auto found = versions_.find(packageIdentifier);
  return found == versions_.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace backend
