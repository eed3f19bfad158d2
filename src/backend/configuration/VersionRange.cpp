#include "backend/configuration/VersionRange.h"

#include <array>
#include <charconv>
#include <utility>

namespace backend {
namespace {

// Cuts off what stands before the separator, or everything.
std::string_view Take(std::string_view& text, std::string_view separator) {
  const std::size_t end = text.find(separator);
  const std::string_view taken = text.substr(0, end);
  text.remove_prefix(end == text.npos ? text.size() : end + separator.size());
  return taken;
}

// One condition, such as ">=1.2.0".
std::optional<bool> Holds(const SemanticVersion& version, std::string_view condition) {
  if (condition == "*") return true;
  const std::size_t length = std::min(condition.find_first_not_of("<>="), condition.size());
  const std::string_view sign = condition.substr(0, length);
  const std::optional<SemanticVersion> bound = ParseVersion(condition.substr(length));
  if (!bound) return std::nullopt;
  if (sign.empty() || sign == "=") return version == *bound;
  if (sign == "<") return version < *bound;
  if (sign == "<=") return version <= *bound;
  if (sign == ">") return version > *bound;
  if (sign == ">=") return version >= *bound;
  return std::nullopt;
}

}  // namespace

std::optional<SemanticVersion> ParseVersion(std::string_view text) {
  std::array<int, 3> numbers{};
  std::size_t count = 0;
  const char* at = text.data();
  const char* const end = at + text.size();
  while (true) {
    if (count == numbers.size() || at == end || *at == '-') return std::nullopt;
    const auto [next, error] = std::from_chars(at, end, numbers[count++]);
    if (error != std::errc()) return std::nullopt;
    if (next == end) break;
    if (*next != '.') return std::nullopt;
    at = next + 1;
  }
  if (count < 2) return std::nullopt;
  return SemanticVersion{numbers[0], numbers[1], numbers[2]};
}

std::optional<bool> IsInRange(const SemanticVersion& version, std::string_view range) {
  bool isInAny = false;
  do {
    std::string_view conditions = Take(range, "||");
    bool isInAll = true, isEmpty = true;
    while (!conditions.empty()) {
      const std::string_view condition = Take(conditions, " ");
      if (condition.empty()) continue;
      const std::optional<bool> holds = Holds(version, condition);
      if (!holds) return std::nullopt;
      isInAll &= *holds;
      isEmpty = false;
    }
    if (isEmpty) return std::nullopt;
    isInAny |= isInAll;
  } while (!range.empty());
  return isInAny;
}

}  // namespace backend
