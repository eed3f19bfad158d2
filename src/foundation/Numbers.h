// What happens to numbers that are too large for their last digits.
#pragma once

#include <algorithm>
#include <cmath>

namespace foundation {

// As nearly as doubles can tell. Not-a-number equals nothing.
inline bool AlmostEqual(double x, double y) {
  constexpr double precision = 1e-15;
  return std::abs(x - y) <= std::max(std::max(std::abs(x), std::abs(y)) * precision, precision);
}

// Whether somebody who has x would notice.
inline bool WillChangeAfterSubtracting(double x, double y) { return !AlmostEqual(x, x - y); }
inline bool WillChangeAfterAdding(double x, double y) { return !AlmostEqual(x, x + y); }

// The first digits of an amount, the others are 0: 123456 with 2 becomes 120000.
inline double RoundDownToDigits(double amount, int digitsToRound) {
  if (amount == 0) return 0;
  const double unit = std::pow(10, std::floor(std::log10(std::abs(amount)) + 1) - digitsToRound);
  return unit * std::trunc(amount / unit);
}

}  // namespace foundation
