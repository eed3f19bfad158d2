#include "foundation/Guid.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <iterator>
#include <random>
#include <regex>

namespace foundation {

std::string NewGuid() {
  std::random_device random;
  const unsigned version = (random() & 0x0FFF) | 0x4000, variant = (random() & 0x3FFF) | 0x8000;  // marks a random GUID
  return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", random(), random() & 0xFFFF, version, variant, random() & 0xFFFF,
                     random());
}

std::optional<std::string> TryParseGuid(const std::string& input) {
  static const std::regex usual(
      "[0-9a-f]{32}|[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}|\\{[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}\\}"
      "|\\([0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}\\)",
      std::regex::icase);
  static const std::regex structured("\\{0x[0-9a-f]{1,8},0x[0-9a-f]{1,4},0x[0-9a-f]{1,4},\\{0x[0-9a-f]{1,2}(,0x[0-9a-f]{1,2}){7}\\}\\}",
                                     std::regex::icase);
  std::string digits;
  if (std::regex_match(input, usual)) {
    std::ranges::copy_if(input, std::back_inserter(digits), [](unsigned char letter) { return std::isxdigit(letter); });
  } else if (std::regex_match(input, structured)) {
    static const std::regex number("0x([0-9a-f]+)", std::regex::icase);
    for (std::sregex_iterator part(input.begin(), input.end(), number), end; part != end; ++part)
      digits += fmt::format("{:0>{}}", (*part)[1].str(), digits.empty() ? 8 : digits.size() < 16 ? 4 : 2);
  } else {
    return std::nullopt;
  }
  std::ranges::transform(digits, digits.begin(), [](unsigned char letter) { return static_cast<char>(std::tolower(letter)); });
  for (const std::size_t place : {8, 13, 18, 23}) digits.insert(place, 1, '-');
  return digits;
}

}  // namespace foundation
