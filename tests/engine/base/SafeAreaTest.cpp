#include "engine/base/SafeArea.h"

#include <gtest/gtest.h>

namespace engine {

TEST(SafeArea, ShowsATestPhoneWithANotch) {
  SafeAreaHelper area;
  area.SetScreen({1125, 2436}, {0, 0, 1125, 2436});
  EXPECT_FLOAT_EQ(area.TopSafeAreaHeight(), 0);
  area.SetTestSafeAreaEnabled(true);
  EXPECT_NEAR(area.TopSafeAreaHeight(), 132, 0.01f);
  EXPECT_NEAR(area.BottomSafeAreaHeight(), 102, 0.01f);
}

TEST(AspectRatio, GrowsOnTallScreens) {
  EXPECT_NEAR(AspectRatioHelper::HeightIncreaseFactor({1080, 2340}), 1.219f, 0.001f);
  EXPECT_FLOAT_EQ(AspectRatioHelper::HeightIncreaseFactor({1536, 2048}), 0.75f);
}

}  // namespace engine
