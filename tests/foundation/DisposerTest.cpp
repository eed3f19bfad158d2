#include "foundation/Disposer.h"

#include <gmock/gmock.h>

#include <stdexcept>

#include "foundation/Ref.h"
#include "foundation/Subject.h"

namespace foundation {

using testing::ElementsAre;

class DisposerTest : public testing::Test {
 protected:
  ~DisposerTest() override { FreeEnded(); }
  std::function<void()> Note(int n) {
    return [this, n] { ended_.push_back(n); };
  }
  std::vector<int> ended_;
  Disposer parent_;
};

TEST_F(DisposerTest, EndsItsItemsOnceInTheOrderOfAdding) {
  auto& child = MakeOwned<Disposer>(parent_);
  OnDisposal(child, Note(1));
  OnDisposal(parent_, Note(2));
  parent_.Dispose();
  parent_.Dispose();
  OnDisposal(parent_, Note(3));
  EXPECT_THAT(ended_, ElementsAre(1, 2, 3));
}

TEST_F(DisposerTest, EndsAllItemsEvenIfSomeFail) {
  OnDisposal(parent_, [] { throw std::runtime_error("first"); });
  OnDisposal(parent_, Note(1));
  OnDisposal(parent_, [] { throw std::runtime_error("second"); });
  OnDisposal(parent_, Note(2));
  try {
    parent_.Dispose();
    FAIL();
  } catch (const std::runtime_error& error) {
    EXPECT_STREQ(error.what(), "first");
  }
  EXPECT_THAT(ended_, ElementsAre(1, 2));
}

TEST_F(DisposerTest, ALifecycleCanBeResetUntilItsParentEnds) {
  CustomLifecycle lifecycle(parent_);
  lifecycle.Reset();
  OnDisposal(lifecycle, Note(1));
  lifecycle.Reset();
  lifecycle.Reset();
  OnDisposal(lifecycle, Note(2));
  parent_.Dispose();
  lifecycle.Reset();
  OnDisposal(lifecycle, Note(3));
  EXPECT_THAT(ended_, ElementsAre(1, 2, 3));
}

// The end of one state begins the next one, whose items must stay.
TEST_F(DisposerTest, ItemsAddedDuringAResetEndWithTheNextOne) {
  CustomLifecycle lifecycle(parent_);
  OnDisposal(lifecycle, [&] {
    lifecycle.Reset();
    OnDisposal(lifecycle, Note(2));
  });
  OnDisposal(lifecycle, Note(1));
  lifecycle.Reset();
  EXPECT_THAT(ended_, ElementsAre(1));
  lifecycle.Reset();
  EXPECT_THAT(ended_, ElementsAre(1, 2));
}

// A button may close the level that contains it. Code that is still on the call stack must read valid memory.
TEST_F(DisposerTest, MemoryLastsUntilTheFrameIsOver) {
  auto& level = MakeOwned<Disposer>(parent_);
  auto clicks = std::make_shared<Subject<>>();
  std::weak_ptr<int> closure;
  int closed = 0, after = 0;
  {
    auto captured = std::make_shared<int>(5);
    closure = captured;
    clicks->Subscribe(level, [&, captured] {
      level.Dispose();
      closed = *captured;
    });
  }
  clicks->Subscribe(level, [&] { ++after; });
  clicks->Publish();
  EXPECT_EQ(closed, 5);
  EXPECT_EQ(after, 0);
  EXPECT_FALSE(closure.expired());
  FreeEnded();
  EXPECT_TRUE(closure.expired());
}

TEST_F(DisposerTest, AnEndedRefIsNullButKeepsItsIdentity) {
  Disposer incident;
  const Ref<Disposer> ref(incident);
  EXPECT_EQ(ref.Get(), &incident);
  incident.Dispose();
  EXPECT_EQ(ref.Get(), nullptr);
  EXPECT_NE(ref, Ref<Disposer>());
}

}  // namespace foundation
