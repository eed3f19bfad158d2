#include "engine/base/Tween.h"

#include <gmock/gmock.h>

#include "engine/base/Path.h"
#include "foundation/Fakes.h"

namespace engine {

using foundation::Ref;
using testing::ElementsAre;
using testing::FloatEq;
using testing::FloatNear;
using testing::Pointwise;

class TweenTest : public testing::Test {
 protected:
  std::function<void(float)> Into(std::vector<float>& list) {
    return [&list](float value) { list.push_back(value); };
  }
  std::function<void()> Note(const std::string& word) {
    return [this, word] { notes_ += word + " "; };
  }
  foundation::FakeFrames frames_;
  foundation::Disposer owner_;
  Tweens tweens_{frames_.Time, frames_.Logger};
  std::vector<float> values_;
  std::string notes_;
};

TEST_F(TweenTest, StepsFollowEachOther) {
  std::vector<float> beside;
  Ref<Tween> tween = tweens_.Begin(owner_)
                         .To(0.f, 4.f, 0.4, Into(values_), Ease::Linear)
                         .With(10.f, 20.f, 0.2, Into(beside), Ease::Linear)
                         .Call(Note("turn"))
                         .Wait(0.2)
                         .To(4.f, 0.f, 0.2, Into(values_), Ease::Linear)
                         .OnComplete(Note("done"));
  OnDisposal(*tween.Get(), Note("ended"));
  frames_.Pass(0.5);
  EXPECT_THAT(values_, Pointwise(FloatEq(), {1.f, 2.f, 3.f, 4.f}));
  EXPECT_THAT(beside, ElementsAre(15, 20));
  EXPECT_EQ(notes_, "turn ");
  frames_.Pass(0.4);
  EXPECT_THAT(values_, Pointwise(FloatNear(1e-5f), {1.f, 2.f, 3.f, 4.f, 2.f, 0.f}));
  EXPECT_EQ(notes_, "turn done ended ");
  EXPECT_FALSE(tween);
}

TEST_F(TweenTest, ALongFrameSkipsNothing) {
  tweens_.To(owner_, 0.f, 1.f, 0.1, Into(values_)).Call(Note("a")).To(1.f, 5.f, 0.1, Into(values_)).OnComplete(Note("b"));
  frames_.Pass(0.25, 0.25);
  EXPECT_THAT(values_, ElementsAre(1, 5));
  EXPECT_EQ(notes_, "a b ");
}

TEST_F(TweenTest, WithoutLengthItCompletesInTheNextFrame) {
  frames_.Time.SetTimeScale(0);
  tweens_.To(owner_, 0.f, 1.f, 0, Into(values_)).OnComplete(Note("done"));
  tweens_.Begin(owner_).OnComplete(Note("empty"));
  EXPECT_EQ(notes_, "");
  frames_.Next();
  EXPECT_THAT(values_, ElementsAre(1));
  EXPECT_EQ(notes_, "done empty ");
}

TEST_F(TweenTest, DisposeStopsItAndCompleteFinishesIt) {
  const auto make = [&](const char* name) -> Tween& {
    return tweens_.To(owner_, 0.f, 1.f, 1, Into(values_)).Call(Note(name)).OnComplete(Note("done"));
  };
  make("killed").Dispose();
  EXPECT_EQ(notes_, "");
  make("completed").Complete();
  make("completedAtItsEnd").CompleteOnDispose().Dispose();
  EXPECT_THAT(values_, ElementsAre(1, 1));
  EXPECT_EQ(notes_, "completed done completedAtItsEnd done ");
  make("withItsOwner").CompleteOnDispose();
  make("neverHeard");
  owner_.Dispose();
  EXPECT_EQ(notes_, "completed done completedAtItsEnd done withItsOwner done ");
  frames_.Pass(2);
  EXPECT_EQ(values_.size(), 3);
}

TEST_F(TweenTest, LoopsBackAndForth) {
  Tween& endless = tweens_.To(owner_, 0.f, 2.f, 0.2, Into(values_), Ease::Linear).BackAndForth().Loop();
  tweens_.Begin(owner_).Call(Note("round")).Wait(0.2).Loop(3).OnComplete(Note("done"));
  frames_.Pass(0.8);
  EXPECT_THAT(values_, Pointwise(FloatNear(1e-5f), {1.f, 2.f, 1.f, 0.f, 1.f, 2.f, 1.f, 0.f}));
  EXPECT_EQ(notes_, "round round round done ");
  endless.Dispose();
}

TEST_F(TweenTest, OnlyUnscaledOnesMoveWhileTheGameStandsStill) {
  frames_.Time.SetTimeScale(0);
  tweens_.To(owner_, 0.f, 1.f, 0.1, [](float) {}).OnComplete(Note("scaled"));
  tweens_.To(owner_, 0.f, 1.f, 0.1, [](float) {}).OnComplete(Note("unscaled")).Unscaled();
  frames_.Pass(0.2);
  EXPECT_EQ(notes_, "unscaled ");
}

TEST_F(TweenTest, AFailingStepIsLoggedAndTheEndStillComes) {
  tweens_.Begin(owner_).Call([] { throw std::runtime_error("no scene"); }).Wait(0.1).OnComplete(Note("done"));
  frames_.Pass(0.2);
  EXPECT_THAT(frames_.Logger.Messages, ElementsAre("A step of a tween failed: no scene"));
  EXPECT_EQ(notes_, "done ");
}

TEST_F(TweenTest, AStepMayEndItsOwnTween) {
  foundation::CustomLifecycle screen(owner_);
  tweens_.Begin(screen).Call([&] { screen.Reset(); }).Call(Note("no")).OnComplete(Note("no"));
  frames_.Pass(0.2);
  EXPECT_EQ(notes_, "");
}

TEST(Ease, AllRunFromStartToEnd) {
  for (int i = 0; i < static_cast<int>(Ease::Punch); ++i) {
    const Ease ease = static_cast<Ease>(i);
    EXPECT_NEAR(Apply(ease, 0), 0, 0.001) << i;
    EXPECT_NEAR(Apply(ease, 1), 1, 0.001) << i;
    float last = 0;
    for (float t = 0; t <= 1; t += 0.001f) {
      EXPECT_NEAR(Apply(ease, t), last, 0.05) << i << " jumps at " << t;
      last = Apply(ease, t);
    }
  }
  EXPECT_GT(Apply(Ease::OutBack, 0.8f), 1);
}

TEST(Path, RunsEvenlyThroughItsPoints) {
  const Path straight({{0, 0, 0}, {4, 0, 0}, {4, 0, 6}});
  EXPECT_EQ(straight.Length(), 10);
  EXPECT_EQ(straight.At(0.2f), glm::vec3(2, 0, 0));
  EXPECT_EQ(straight.At(0.5f), glm::vec3(4, 0, 1));
  EXPECT_EQ(straight.At(7), glm::vec3(4, 0, 6));
  EXPECT_EQ(straight.Ahead(1), glm::vec3(0, 0, 1));

  const Path curved({{0, 0, 0}, {4, 0, 0}, {4, 0, 6}}, Path::Kind::Curved);
  EXPECT_GT(curved.Length(), 10);
  EXPECT_GT(curved.Ahead(0.4f).z, 0.1f) << "a curved path turns before the corner";

  const Path still({{1, 2, 3}, {1, 2, 3}});
  EXPECT_EQ(still.At(0.5f), glm::vec3(1, 2, 3));
  EXPECT_EQ(still.Ahead(0.5f), glm::vec3(0));
}

}  // namespace engine
