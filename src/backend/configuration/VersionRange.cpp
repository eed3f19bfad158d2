#include "backend/configuration/VersionRange.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <vector>

namespace backend {
namespace {

constexpr std::size_t PartsOfVersion = 3;

// "1.2" is {1, 2}.
std::optional<std::vector<int>> ParseNumbers(std::string_view text) {
  std::vector<int> numbers;
  const char* at = text.data();
  const char* const end = at + text.size();
  while (true) {
    if (numbers.size() == PartsOfVersion || at == end || *at == '-') return std::nullopt;
    const auto [next, error] = std::from_chars(at, end, numbers.emplace_back());
    if (error != std::errc()) return std::nullopt;
    if (next == end) return numbers;
    if (*next != '.') return std::nullopt;
    at = next + 1;
  }
}

// The same of "1.2.x"; "*" is {}, which every version begins with.
std::optional<std::vector<int>> ParseBound(std::string_view text) {
  const auto endsWithAny = [&text] { return !text.empty() && std::string_view("*xX").find(text.back()) != text.npos; };
  while (text.size() > 1 && endsWithAny() && text[text.size() - 2] == '.') text.remove_suffix(2);
  if (text.size() == 1 && endsWithAny()) return std::vector<int>();
  return ParseNumbers(text);
}

// One condition, such as ">=1.2.0". Only the numbers that it names count.
std::optional<bool> Holds(const SemanticVersion& version, std::string_view sign, std::string_view text) {
  const auto bound = ParseBound(text);
  if (!bound) return std::nullopt;
  const std::array<int, PartsOfVersion> numbers{version.Major, version.Minor, version.Patch};
  const std::size_t named = bound->size();
  const auto order = std::lexicographical_compare_three_way(numbers.begin(), numbers.begin() + named, bound->begin(), bound->end());
  // From the bound on, as long as so many numbers stay the same.
  const auto continues = [&](std::size_t same) {
    return order >= 0 && std::equal(bound->begin(), bound->begin() + std::min(same, named), numbers.begin());
  };
  if (sign.empty() || sign == "=") return order == 0;
  if (sign == "<") return order < 0;
  if (sign == "<=") return order <= 0;
  if (sign == ">") return order > 0;
  if (sign == ">=") return order >= 0;
  if (sign == "~") return continues(2);
  if (sign == "^") return continues(std::ranges::find_if(*bound, [](int number) { return number > 0; }) - bound->begin() + 1);
  return std::nullopt;
}

// Cuts off what stands before this place, or everything.
std::string_view Cut(std::string_view& text, std::size_t end) {
  const std::string_view front = text.substr(0, end);
  text.remove_prefix(front.size());
  return front;
}
void SkipBlanks(std::string_view& text) { Cut(text, text.find_first_not_of(' ')); }

}  // namespace

std::optional<SemanticVersion> ParseVersion(std::string_view text) {
  auto numbers = ParseNumbers(text);
  if (!numbers || numbers->size() < 2) return std::nullopt;
  numbers->resize(PartsOfVersion);
  return SemanticVersion{numbers->at(0), numbers->at(1), numbers->at(2)};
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
      const std::string_view sign = Cut(conditions, conditions.find_first_not_of("<>=~^"));
      SkipBlanks(conditions);
      const std::optional<bool> holds = Holds(version, sign, Cut(conditions, conditions.find(' ')));
      if (!holds) return std::nullopt;
      isInAll &= *holds;
      SkipBlanks(conditions);
    }
    isInAny |= isInAll;
  } while (!range.empty());
  return isInAny;
}

}  // namespace backend
