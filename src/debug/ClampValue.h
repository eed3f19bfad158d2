#pragma once

#include <algorithm>
#include <vector>

namespace debug {

// For a number of which only some values exist, such as an id: the next of them in the direction in which the number was changed.
// Behind the last one comes the first again, or the last one stays.
inline int ClampValue(int previous, int entered, const std::vector<int>& valid, bool loops) {
  if (valid.empty() || entered == previous || std::ranges::count(valid, entered)) return entered;
  const auto known = std::ranges::find(valid, previous);
  if (entered < previous) return known != valid.begin() ? *(known - 1) : loops ? valid.back() : valid.front();
  if (known != valid.end() && known + 1 != valid.end()) return *(known + 1);
  return loops ? valid.front() : valid.back();
}

}  // namespace debug
