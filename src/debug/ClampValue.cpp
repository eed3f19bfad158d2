#include <utility>

#include "debug/Interfaces.h"

namespace debug {

int ClampValue(int previous, int entered, const std::vector<int>& valid) {
  if (valid.empty() || entered == previous || std::ranges::count(valid, entered)) return entered;
  const auto known = std::ranges::find(valid, previous);
  if (entered < previous) return known != valid.begin() ? *(known - 1) : valid.back();
  return known != valid.end() && known + 1 != valid.end() ? *(known + 1) : valid.front();
}

Number OneOf(int& value, std::vector<int> valid) {
  const auto [least, most] = std::ranges::minmax(valid);
  const auto write = [&value, valid = std::move(valid)](double entered) { value = ClampValue(value, static_cast<int>(entered), valid); };
  // One more at each end, so that the number can wrap around.
  return {[&value] { return value; }, write, least - 1., most + 1.};
}

}  // namespace debug
