#include "foundation/Time.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace foundation {

TEST(Time, SecondsThatNoSpanCanHoldSaturate) {
  EXPECT_EQ(FromSeconds(1.5), Ticks{15'000'000});
  EXPECT_EQ(FromSeconds(INFINITY), Ticks::max());
  EXPECT_EQ(FromSeconds(-INFINITY), Ticks::min());
  EXPECT_EQ(FromSeconds(NAN), Ticks{0});
  EXPECT_EQ(ToInt(2147483647.9), std::numeric_limits<int>::max());
  EXPECT_EQ(ToInt(-2.9), -2);
  EXPECT_EQ(ToInt64(9.3e18), std::numeric_limits<std::int64_t>::max());
}

}  // namespace foundation
