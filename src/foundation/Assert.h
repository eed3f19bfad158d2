// Checks values from outside. Throws an exception that names what is invalid, without its value.
#pragma once

#include <fmt/format.h>

#include <stdexcept>
#include <string_view>

#include "foundation/EnumNames.h"
#include "foundation/TypeName.h"

namespace foundation {

template <typename Enum>
void AssertEnumExists(Enum value) {
  if (EnumName(value).empty()) throw std::invalid_argument(fmt::format("Enum '{}' does not contain the value", TypeName(typeid(Enum))));
}

inline void AssertIsGreaterThanZero(std::string_view name, int value) {
  if (value <= 0) throw std::out_of_range(fmt::format("Value {} must be greater than 0", name));
}

}  // namespace foundation
