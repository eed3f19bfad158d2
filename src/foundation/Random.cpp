#include "foundation/Random.h"

namespace foundation {

int RandomProvider::Next(int end) {
  if (end < 0) throw std::out_of_range("A random number needs an end of 0 or more");
  // The upper half of the product spreads 32 random bits evenly enough over any int.
  return static_cast<int>((static_cast<std::uint64_t>(end) * (generator_() >> 32)) >> 32);
}

double RandomProvider::NextDouble() { return static_cast<double>(generator_() >> 11) * 0x1p-53; }

}  // namespace foundation
