// The names of an enumeration's values as they stand in the code, for files that people edit.
//
//   std::optional<AreaType> area = EnumValue<AreaType>("Garage");
//   for (AreaType each : EnumValues<AreaType>()) ...
#pragma once

#include <algorithm>
#include <array>
#include <cstddef>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

namespace foundation {

// "Garage" for AreaType::Garage, empty for a number without a name.
template <auto Value>
constexpr std::string_view EnumName() {
  std::string_view text = __PRETTY_FUNCTION__;  // "... [with auto Value = station::AreaType::Garage; ...]"
  text.remove_prefix(text.find("Value = ") + std::string_view("Value = ").size());
  text = text.substr(0, text.find_first_of(";]"));
  if (text.starts_with('(')) return {};  // "(station::AreaType)9"
  return text.substr(text.rfind(':') + 1);
}

// By value, from 0 to 63: larger values have no name here.
template <typename Enum>
inline constexpr auto EnumNames = []<std::size_t... Values>(std::index_sequence<Values...>) {
  return std::array{EnumName<static_cast<Enum>(Values)>()...};
}
(std::make_index_sequence<64>());

template <typename Enum>
std::optional<Enum> EnumValue(std::string_view name) {
  const auto found = std::ranges::find(EnumNames<Enum>, name);
  if (name.empty() || found == EnumNames<Enum>.end()) return std::nullopt;
  return static_cast<Enum>(found - EnumNames<Enum>.begin());
}

// All values that have a name, in ascending order.
template <typename Enum>
std::vector<Enum> EnumValues() {
  std::vector<Enum> values;
  for (std::size_t value = 0; value < EnumNames<Enum>.size(); ++value) {
    if (!EnumNames<Enum>[value].empty()) values.push_back(static_cast<Enum>(value));
  }
  return values;
}

}  // namespace foundation
