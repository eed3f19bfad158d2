// An array with one element for each value of an enumeration that counts from 0.
//
//   EnumArray<IncidentType, double, 2> cash;
//   cash[IncidentType::Medical] += 20;
#pragma once

#include <array>
#include <cstddef>

namespace foundation {

template <class Key, class Value, std::size_t Size>
class EnumArray {
 public:
  Value& operator[](Key key) { return values_.at(static_cast<std::size_t>(key)); }
  const Value& operator[](Key key) const { return values_.at(static_cast<std::size_t>(key)); }

  auto begin() { return values_.begin(); }
  auto begin() const { return values_.begin(); }
  auto end() { return values_.end(); }
  auto end() const { return values_.end(); }

  bool operator==(const EnumArray&) const = default;

 private:
  std::array<Value, Size> values_{};
};

}  // namespace foundation
