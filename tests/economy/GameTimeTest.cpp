#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "economy/GameTimeModel.h"
#include "foundation/Fakes.h"

namespace economy {
namespace {

using testing::ElementsAre;
using namespace std::chrono_literals;

class GameTimeTest : public testing::Test {
 protected:
  void Pass(double seconds, double frame = 0.1) {
    for (int frames = static_cast<int>(std::lround(seconds / frame)); frames > 0; --frames) {
      frames_.Clock.Advance(foundation::FromSeconds(frame));
      frames_.Next();
      time_.Tick();
    }
  }
  foundation::FakeFrames frames_;
  GameTimeSavegame savegame_{foundation::Ticks(13h + 45min + 30s + 250ms).count(), 7, {}};
  GameTimeModel time_{savegame_, {60}, frames_.Time};
};

TEST_F(GameTimeTest, ContinuesFromTheStoredTimeAndPublishesOnlyChanges) {
  std::vector<int> hours;
  std::vector<std::int64_t> minutes;
  time_.Hours().Subscribe(frames_.Owner, [&](int hour) { hours.push_back(hour); });
  time_.GameTime().Subscribe(frames_.Owner, [&](foundation::Ticks time) { minutes.push_back(time / 1min); });
  Pass(2);
  EXPECT_EQ(foundation::Ticks(savegame_.GameTimeTicks), 13h + 47min + 30s + 250ms);
  EXPECT_THAT(minutes, ElementsAre(13 * 60 + 45, 13 * 60 + 46, 13 * 60 + 47));
  time_.SkipToTime(13h + 59min);
  time_.SkipToTime(23h + 59min);
  Pass(1);
  EXPECT_THAT(hours, ElementsAre(13, 23, 0));
  EXPECT_EQ(time_.CurrentDay().Value(), 8u);
  EXPECT_EQ(savegame_.CurrentDay, 8u);
  EXPECT_EQ(savegame_.GameTimeTicks, 0);
}

TEST_F(GameTimeTest, StandsStillWhileItIsOff) {
  const std::int64_t before = savegame_.GameTimeTicks;
  time_.SetIsEnabled(false);
  Pass(5);
  EXPECT_EQ(savegame_.GameTimeTicks, before);
  time_.SetIsEnabled(true);
  Pass(0.1);
  EXPECT_EQ(savegame_.GameTimeTicks - before, foundation::Ticks(6s).count());
}

TEST_F(GameTimeTest, ConvertsBetweenRealTimeAndGameTime) {
  EXPECT_EQ(time_.RealSecondsToGameSeconds(2), 120);
  EXPECT_EQ(time_.GameSecondsToRealSeconds(120), 2);
  EXPECT_EQ(time_.ConvertValuePerGameHourToPerRealMinute(5), 5);
}

}  // namespace
}  // namespace economy
