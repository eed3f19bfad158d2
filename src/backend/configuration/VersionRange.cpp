#include "backend/configuration/VersionRange.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <compare>
#include <tuple>
#include <vector>

namespace backend {
namespace {

constexpr std::size_t PartsOfVersion = 3;

// Removes the text before this position, or all of it, and returns it.
std::string_view Cut(std::string_view& text, std::size_t end) {
  const std::string_view front = text.substr(0, end);
  text.remove_prefix(front.size());
  return front;
}
void SkipBlanks(std::string_view& text) { Cut(text, text.find_first_not_of(' ')); }

// The parts of a version that a text names: "1.2" is {{1, 2}}.
struct Named {
  std::vector<int> Numbers;
  std::string_view Prerelease{};
};

std::optional<std::vector<int>> ParseNumbers(std::string_view text) {
  std::vector<int> numbers;
  const char* at = text.data();
  const char* const end = at + text.size();
  while (true) {
    if (numbers.size() == PartsOfVersion || at == end) return std::nullopt;
    const auto [next, error] = std::from_chars(at, end, numbers.emplace_back());
    if (error != std::errc()) return std::nullopt;
    if (next == end) return numbers;
    if (*next != '.') return std::nullopt;
    at = next + 1;
  }
}

std::optional<Named> ParseNamed(std::string_view text) {
  const auto numbers = ParseNumbers(Cut(text, text.find('-')));
  if (!numbers) return std::nullopt;
  if (text.empty()) return Named{*numbers};
  text.remove_prefix(1);
  if (numbers->size() < PartsOfVersion || text.empty()) return std::nullopt;
  return Named{*numbers, text};
}

// Also reads "1.2.x" as "1.2", and "*" as {}, with which every version begins.
std::optional<Named> ParseBound(std::string_view text) {
  const auto endsWithAny = [&text] { return !text.empty() && std::string_view("*xX").find(text.back()) != text.npos; };
  while (text.size() > 1 && endsWithAny() && text[text.size() - 2] == '.') text.remove_suffix(2);
  if (text.size() == 1 && endsWithAny()) return Named();
  return ParseNamed(text);
}

// "beta" comes before "beta.2", "beta.2" before "beta.10". The finished version, without a prerelease, comes last.
std::strong_ordering ComparePrereleases(std::string_view one, std::string_view other) {
  const auto rank = [](std::string_view part) {
    const bool isNumber = part.find_first_not_of("0123456789") == part.npos;
    return std::tuple(!isNumber, isNumber ? part.size() : 0, part);
  };
  if (one.empty() || other.empty()) return one.empty() <=> other.empty();
  while (!one.empty() && !other.empty()) {
    const auto order = rank(Cut(one, one.find('.'))) <=> rank(Cut(other, other.find('.')));
    if (order != 0) return order;
    Cut(one, 1);
    Cut(other, 1);
  }
  return other.empty() <=> one.empty();
}

// Checks one condition, such as ">=1.2.0". Compares only the numbers that it names.
std::optional<bool> Holds(const SemanticVersion& version, std::string_view sign, std::string_view text) {
  const auto bound = ParseBound(text);
  if (!bound) return std::nullopt;
  const std::array<int, PartsOfVersion> numbers{version.Major, version.Minor, version.Patch};
  const std::vector<int>& bounds = bound->Numbers;
  const std::size_t named = bounds.size();
  auto order = std::lexicographical_compare_three_way(numbers.begin(), numbers.begin() + named, bounds.begin(), bounds.end());
  if (order == 0 && named == PartsOfVersion) order = ComparePrereleases(version.Prerelease, bound->Prerelease);
  // True from the bound on, while this many of the first numbers stay the same.
  const auto continues = [&](std::size_t same) {
    return order >= 0 && std::equal(bounds.begin(), bounds.begin() + std::min(same, named), numbers.begin());
  };
  if (sign.empty() || sign == "=") return order == 0;
  if (sign == "<") return order < 0;
  if (sign == "<=") return order <= 0;
  if (sign == ">") return order > 0;
  if (sign == ">=") return order >= 0;
  if (sign == "~") return continues(2);
  if (sign == "^") return continues(std::ranges::find_if(bounds, [](int number) { return number > 0; }) - bounds.begin() + 1);
  return std::nullopt;
}

std::string_view TakeWord(std::string_view& text, std::size_t end) {
  const std::string_view word = Cut(text, end);
  SkipBlanks(text);
  return word;
}

// Removes the first condition and checks it. "1.2 - 1.4" counts as one.
std::optional<bool> TakeCondition(const SemanticVersion& version, std::string_view& conditions) {
  const std::string_view sign = TakeWord(conditions, conditions.find_first_not_of("<>=~^"));
  const std::string_view bound = TakeWord(conditions, conditions.find(' '));
  if (!sign.empty() || !conditions.starts_with("- ")) return Holds(version, sign, bound);
  TakeWord(conditions, 1);
  const auto isFrom = Holds(version, ">=", bound), isTo = Holds(version, "<=", TakeWord(conditions, conditions.find(' ')));
  if (!isFrom || !isTo) return std::nullopt;
  return *isFrom && *isTo;
}

}  // namespace

std::optional<SemanticVersion> ParseVersion(std::string_view text) {
  auto named = ParseNamed(text);
  if (!named || named->Numbers.size() < 2) return std::nullopt;
  named->Numbers.resize(PartsOfVersion);
  return SemanticVersion{named->Numbers[0], named->Numbers[1], named->Numbers[2], std::string(named->Prerelease)};
}

std::optional<bool> IsInRange(const SemanticVersion& version, std::string_view range) {
  bool isInAny = false;
  do {
    std::string_view conditions = Cut(range, range.find("||"));
    Cut(range, 2);
    bool isInAll = true;
    SkipBlanks(conditions);
    if (conditions.empty()) return std::nullopt;
    while (!conditions.empty()) {
      const std::optional<bool> holds = TakeCondition(version, conditions);
      if (!holds) return std::nullopt;
      isInAll &= *holds;
    }
    isInAny |= isInAll;
  } while (!range.empty());
  return isInAny;
}

}  // namespace backend
