#include "foundation/Optional.h"

#include <gtest/gtest.h>

#include <functional>

namespace foundation {

TEST(Optional, EmptyStaysEmpty) {
  const std::optional<int> three = 3, none;
  const auto half = [](int n) { return n % 2 ? std::optional<int>() : std::optional(n / 2); };
  EXPECT_EQ(Select(three, [](int n) { return n * 1.5; }), 4.5);
  EXPECT_EQ(Select(none, [](int n) { return n * 1.5; }), std::nullopt);
  EXPECT_EQ(SelectMany(three, half), std::nullopt);
  EXPECT_EQ(SelectMany(std::optional(4), half), 2);
  EXPECT_EQ(Match(
                none, [](int n) { return n; }, [] { return -1; }),
            -1);
  EXPECT_EQ(CombineIfPresent(three, three, std::plus<>()), 6);
  EXPECT_EQ(CombineIfPresent(three, none, std::plus<>()), std::nullopt);
}

}  // namespace foundation
