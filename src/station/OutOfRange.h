#pragma once

#include <fmt/format.h>

#include <stdexcept>

namespace station {

template <class Value>
[[noreturn]] void ThrowOutOfRange(const char* parameter, Value value) {
  throw std::out_of_range(fmt::format("{} is out of range: {}", parameter, static_cast<int>(value)));
}

}  // namespace station
