#include "foundation/Dictionary.h"

#include <gtest/gtest.h>

namespace foundation {

TEST(Dictionary, KeepsOrderAndPlaces) {
  Dictionary<int, int> cash{{10000, 1}, {2, 2}};
  int& event = cash[10000];
  for (int city = 3; city < 100; ++city) cash[city] = city;
  cash.erase(2);
  event = 5;
  EXPECT_EQ(cash.begin()->first, 10000);
  EXPECT_EQ(cash.at(10000), 5);
  EXPECT_FALSE(cash.contains(2));
  EXPECT_THROW(cash.at(2), std::out_of_range);
}

}  // namespace foundation
