// The names of an enumeration's values as written in the code, for files that people edit.
//
//   std::optional<AreaType> area = EnumValue<AreaType>("Garage");
//   std::string_view name = EnumName(AreaType::Garage);
//   for (AreaType each : EnumValues<AreaType>()) ...
//
// Only the values from 0 to 1023 and 10000 are known.
#pragma once

#include <optional>
#include <string_view>
#include <utility>
#include <vector>

namespace foundation {

namespace detail {

struct NamedValue {
  int Value;
  std::string_view Name;
};

// The compiler writes all values into one text, which is parsed on first use: "... = {station::AreaType::Garage, (station::AreaType)1,
// ...". One template with thousands of values compiles faster than a dozen templates with one value each.
template <auto... Values>
constexpr const char* EnumText() {
  return __PRETTY_FUNCTION__;
}
constexpr int EnumRange = 1024, ValueBeyond = 10000;
std::vector<NamedValue> ReadEnumText(std::string_view text);

template <typename Enum>
const std::vector<NamedValue>& NamedValues() {
  static_assert(sizeof(Enum) == sizeof(int));
  static const std::vector<NamedValue> values = []<int... Value>(std::integer_sequence<int, Value...>) {
    return ReadEnumText(EnumText<static_cast<Enum>(Value)..., static_cast<Enum>(ValueBeyond)>());
  }
  (std::make_integer_sequence<int, EnumRange>());
  return values;
}

}  // namespace detail

// Empty for a value without a name.
template <typename Enum>
std::string_view EnumName(Enum value) {
  for (const auto& [number, name] : detail::NamedValues<Enum>())
    if (number == static_cast<int>(value)) return name;
  return {};
}

template <typename Enum>
std::optional<Enum> EnumValue(std::string_view name) {
  for (const auto& [number, known] : detail::NamedValues<Enum>())
    if (known == name) return static_cast<Enum>(number);
  return std::nullopt;
}

// All values that have a name, in ascending order.
template <typename Enum>
std::vector<Enum> EnumValues() {
  std::vector<Enum> values;
  for (const auto& [number, name] : detail::NamedValues<Enum>()) values.push_back(static_cast<Enum>(number));
  return values;
}

}  // namespace foundation
