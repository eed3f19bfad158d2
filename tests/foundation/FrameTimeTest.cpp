#include "foundation/FrameTime.h"

#include <gmock/gmock.h>

#include "foundation/Fakes.h"
#include "foundation/FrameOperators.h"
#include "foundation/FrameScheduler.h"

namespace foundation {

using std::chrono::hours;
using std::chrono::milliseconds;
using std::chrono::seconds;
using testing::ElementsAre;

class FrameTimeTest : public testing::Test {
 protected:
  std::function<void()> Note(const std::string& word) {
    return [this, word] { notes_ += word + " "; };
  }
  std::string TakeNotes() { return std::exchange(notes_, ""); }
  FakeFrames frames_;
  Disposer owner_;
  Scheduler scheduler_{frames_.Clock, frames_.Time, frames_.Logger, frames_.Owner};
  std::string notes_;
};

TEST_F(FrameTimeTest, OnlyRealTimeContinuesInTheBackground) {
  std::vector<std::vector<float>> deltas;
  frames_.Time.OnUpdate().Subscribe(owner_, [&](const FrameTimeData& frame) {
    deltas.push_back({frame.DeltaTime(), frame.UnscaledDeltaTime(), frame.RealDeltaTime()});
  });
  int fixedSteps = 0;
  frames_.Dispatcher.EveryFixedUpdate().Subscribe(owner_, [&] { ++fixedSteps; });
  frames_.Time.SetTimeScale(0.5);
  frames_.Pass(0.1);
  frames_.Clock.Advance(hours(2));
  frames_.Next();
  EXPECT_THAT(deltas, ElementsAre(ElementsAre(0.05f, 0.1f, 0.1f), ElementsAre(0.125f, 0.25f, 7200)));
  EXPECT_EQ(fixedSteps, 8);
  EXPECT_FLOAT_EQ(frames_.Time.Time(), 0.175f);
  EXPECT_FLOAT_EQ(frames_.Time.RealtimeSinceStartup(), 7200.1f);
}

TEST_F(FrameTimeTest, TimersRunWhenDue) {
  scheduler_.Schedule(owner_, milliseconds(200), Note("b"));
  scheduler_.Schedule(owner_, milliseconds(100), Note("a"));
  scheduler_.Schedule(owner_, milliseconds(200), Note("c"));
  scheduler_.Schedule(owner_, seconds(-1), [&] {
    Note("now")();
    scheduler_.Schedule(owner_, Ticks{0}, Note("next"));
  });
  frames_.Next();
  EXPECT_EQ(TakeNotes(), "now ");
  frames_.Pass(0.2);
  EXPECT_EQ(TakeNotes(), "next a b c ");
}

TEST_F(FrameTimeTest, RepeatedTimersKeepTheirRhythmWithoutCatchingUp) {
  scheduler_.Repeat(owner_, Ticks{0}, milliseconds(150), Note("x"));
  std::string rhythm;
  for (int frame = 0; frame < 7; ++frame) {
    frames_.Pass(0.1);
    rhythm += TakeNotes().empty() ? "-" : "x";
  }
  EXPECT_EQ(rhythm, "xxx-xx-") << "at 0, 150, 300, 450 and 600 ms";
  scheduler_.Repeat(owner_, milliseconds(10), milliseconds(10), Note("y"));
  frames_.Pass(0.2);
  EXPECT_EQ(std::count(notes_.begin(), notes_.end(), 'y'), 2) << "a timer runs at most once a frame";
}

TEST_F(FrameTimeTest, TimersEndWithTheirOwnerAndSurviveErrors) {
  auto& life = MakeOwned<CustomLifecycle>(owner_);
  scheduler_.Schedule(life, milliseconds(100), [] { throw std::runtime_error("late"); });
  scheduler_.Repeat(life, milliseconds(100), milliseconds(100), [&] {
    Note("once")();
    life.Reset();
  });
  scheduler_.Schedule(life, milliseconds(100), Note("never"));
  frames_.Pass(1);
  EXPECT_EQ(notes_, "once ");
  EXPECT_THAT(frames_.Logger.Messages, ElementsAre("A timer failed: late"));
}

TEST_F(FrameTimeTest, OnlyUnscaledTimersRunWhileTheGameStandsStill) {
  UnscaledScheduler unscaled(frames_.Clock, frames_.Time, frames_.Logger, frames_.Owner);
  frames_.Time.SetTimeScale(0);
  scheduler_.Schedule(owner_, milliseconds(100), Note("scaled"));
  unscaled.Schedule(owner_, milliseconds(100), Note("unscaled"));
  frames_.Pass(0.5);
  EXPECT_EQ(notes_, "unscaled ");
}

TEST_F(FrameTimeTest, StreamsWaitForWholeFrames) {
  Subject<int> numbers;
  std::string throttled, delayed;
  const auto into = [](std::string& text) { return [&text](int n) { text += std::to_string(n); }; };
  ThrottleFrame(numbers, 2, frames_.Dispatcher).Subscribe(owner_, into(throttled));
  DelayFrame(numbers, 1, frames_.Dispatcher).Subscribe(owner_, into(delayed));
  for (const int number : {1, 2, 0, 0, 3, 4, 5, 0, 0, 0}) {
    if (number) numbers.Publish(number);  // as a tap does, before the frame
    frames_.Pass(0.1);
    for (std::string* text : {&throttled, &delayed}) *text += ' ';
  }
  EXPECT_EQ(throttled, "   2     5  ") << "the latest, after two frames without a newer one";
  EXPECT_EQ(delayed, " 1 2   3 4 5   ");

  std::string order;
  frames_.Dispatcher.EveryUpdate().First().Subscribe(owner_,
                                                     [&] { AfterFrames(owner_, 1, frames_.Dispatcher, [&] { order += "after "; }); });
  frames_.Dispatcher.EveryLateUpdate().Subscribe(owner_, [&] { order += "laidOut "; });
  frames_.Next();
  frames_.Next();
  EXPECT_EQ(order, "laidOut after laidOut ");
}

}  // namespace foundation
