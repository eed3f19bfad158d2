#include "foundation/Time.h"

#include <cmath>
#include <limits>

namespace foundation {
namespace {

template <class Integer>
Integer Cut(double value) {
  // The first number beyond the range. Unlike the largest int64, it is exact as a double.
  constexpr double end = -static_cast<double>(std::numeric_limits<Integer>::min());
  if (std::isnan(value)) return 0;
  if (value >= end) return std::numeric_limits<Integer>::max();
  if (value <= -end) return std::numeric_limits<Integer>::min();
  return static_cast<Integer>(value);
}

}  // namespace

int ToInt(double value) { return Cut<int>(value); }
std::int64_t ToInt64(double value) { return Cut<std::int64_t>(value); }
Ticks FromSeconds(double seconds) { return Ticks{ToInt64(seconds * 10'000'000.0)}; }

}  // namespace foundation
