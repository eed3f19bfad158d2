#include <gmock/gmock.h>

#include "foundation/Fakes.h"
#include "foundation/FrameScheduler.h"
#include "staff/tree/BehaviourTreeModel.h"
#include "staff/tree/BehaviourTreeTicker.h"
#include "staff/tree/StructuralNodes.h"

namespace staff {
namespace {

using foundation::FakeFrames;
using std::chrono::milliseconds;
using testing::ElementsAre;

class BehaviourTreeTest : public testing::Test {
 protected:
  FakeFrames Frames;
  foundation::Scheduler Scheduler{Frames.Clock, Frames.Time, Frames.Logger, Frames.Owner};
  BehaviourTreeTicker Ticker{Scheduler, Frames.Time};

  // Leaves that note their name. Good and Bad report at once, Slow reports what finish_ publishes.
  Do Good(const std::string& name) {
    return Do{[this, name] { notes_ += name; }, [this, name] { stopped_ += name; }};
  }
  Do Bad(const std::string& name) {
    return Do{[this, name] {
      notes_ += name;
      return false;
    }};
  }
  Do Slow(const std::string& name) {
    return Do{[this, name](NodeRun& run) {
                notes_ += name;
                finish_.Subscribe(run, [&run](NodeStatus status) { run.Report(status); });
              },
              [this, name] { stopped_ += name; }};
  }

  void Start(BehaviourTreeNode& node) {
    node.Execute(owner_, Ticker, [this](NodeStatus status) { notes_ += status == NodeStatus::Success ? "+" : "-"; });
  }
  // Returns the notes and clears them.
  std::string Notes() { return std::exchange(notes_, ""); }
  // Lets time pass up to a moment, in milliseconds from the start, and returns the notes. A frame takes 1 ms.
  std::string Until(int moment) {
    Frames.Pass(moment / 1000.0 - foundation::ToSeconds(Frames.Clock.Elapsed()), 0.001);
    return Notes();
  }

  std::string notes_, stopped_;
  foundation::Subject<NodeStatus> finish_;
  foundation::Disposer owner_;
};

TEST_F(BehaviourTreeTest, NodesThatFinishAtOnceContinueInTheSameCall) {
  const struct {
    BehaviourTree tree;
    const char* notes;  // + is a success, - a failure
  } cases[] = {
      {Sequence{}, "+"},
      {Sequence{Good("a"), Good("b")}, "ab+"},
      {Sequence{Good("a"), Bad("b"), Good("c")}, "ab-"},
      {SequenceIf{Good("?")}, "?+"},
      {SequenceIf{Bad("?"), Good("a")}, "?+"},
      {SequenceIf{Good("?"), Good("a"), Bad("b"), Good("c")}, "?ab-"},
      {Selector{}, "-"},
      {Selector{Bad("a"), Good("b"), Good("c")}, "ab+"},
      {Selector{Bad("a"), Bad("b")}, "ab-"},
      {Parallel{0}, ""},
      {Parallel{0, Good("a"), Bad("b"), Good("c")}, "abc-"},
      {Parallel{2, Good("a"), Good("b"), Good("c")}, "ab+"},
      {AsSuccess{Sequence{Bad("a")}}, "a+"},
      {AsFailure{Good("a")}, "a-"},
      {RepeatUntil{Good("?"), Good("a")}, "?+"},
      {RepeatUntil{Bad("?"), Good("a")}, "?-"},
      {Wait(Scheduler, milliseconds(0)), "+"},
  };
  for (const auto& [tree, notes] : cases) {
    Start(tree.StartNode());
    EXPECT_EQ(Notes(), notes) << tree.StartNode().Name();
    Start(tree.StartNode());
    EXPECT_EQ(Notes(), notes) << "again: " << tree.StartNode().Name();
  }
  EXPECT_EQ(Until(100), "");
}

TEST_F(BehaviourTreeTest, ALoopMakesOnePassATick) {
  RepeatUntil loop{Never(), Good("a"), Good("b"), Good("c")};
  Start(loop);
  EXPECT_EQ(Until(32), "");
  EXPECT_EQ(Until(33), "abc");
  EXPECT_EQ(Until(65), "");
  EXPECT_EQ(Until(66), "abc");
  EXPECT_EQ(Until(1000), "abcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabcabc");
}

TEST_F(BehaviourTreeTest, ALoopGoesOnAtItsFirstTickAfterAWait) {
  RepeatUntil loop{Never(), Slow("a"), Good("b"), Slow("c")};
  Start(loop);
  EXPECT_EQ(Until(40), "a");
  finish_.Publish(NodeStatus::Success);
  EXPECT_EQ(Until(65), "");
  EXPECT_EQ(Until(80), "bc");
  finish_.Publish(NodeStatus::Success);
  EXPECT_EQ(Until(98), "");
  EXPECT_EQ(Until(500), "a");
}

TEST_F(BehaviourTreeTest, ALoopFailsWithAChild) {
  RepeatUntil first{Never(), Bad("a"), Good("b")}, last{Never(), Good("a"), Bad("b")}, late{Never(), Slow("a"), Good("b")};
  Start(first);
  EXPECT_EQ(Until(33), "a-");
  Start(last);
  EXPECT_EQ(Until(66), "ab");
  EXPECT_EQ(Until(99), "-");
  Start(late);
  EXPECT_EQ(Until(140), "a");
  finish_.Publish(NodeStatus::Failure);
  EXPECT_EQ(Until(164), "");
  EXPECT_EQ(Until(500), "-");
}

TEST_F(BehaviourTreeTest, AStoppedTreeDoesNothingMore) {
  RepeatUntil loop{Slow("?"), Sequence{Slow("a"), Good("b")}, Good("c")};
  Start(loop);
  EXPECT_EQ(Until(33), "?a");
  loop.Stop();
  EXPECT_EQ(stopped_, "?abc");  // all children, running or not
  EXPECT_FALSE(finish_.HasSubscribers());
  EXPECT_EQ(Until(500), "");

  Start(loop);
  EXPECT_EQ(Until(533), "?a");
  owner_.Dispose();  // calls no onStop: crews keep their gear when a level ends
  EXPECT_EQ(stopped_, "?abc");
  EXPECT_FALSE(finish_.HasSubscribers());
}

TEST_F(BehaviourTreeTest, ATreeMayStopWhileItsOwnNodeWorks) {
  Sequence* tree = nullptr;
  Sequence sequence{Good("a"), Do{[&] { tree->Stop(); }}, Good("b")};
  tree = &sequence;
  Start(sequence);
  EXPECT_EQ(Notes(), "a");

  // The condition reports while a child is being started.
  RepeatUntil loop{Slow("?"), Do{[&] { finish_.Publish(NodeStatus::Success); }}, Good("b")};
  Start(loop);
  EXPECT_EQ(Until(500), "?+");
}

TEST_F(BehaviourTreeTest, TheFirstOfParallelNodesStopsTheOthersBeforeTheNextOneStarts) {
  Sequence tree{Parallel{1, Wait(Scheduler, milliseconds(20)), Slow("a")}, Do{[this] { notes_ += stopped_; }}};
  Start(tree);
  EXPECT_EQ(Notes(), "a");
  EXPECT_EQ(Until(500), "a+");
}

TEST_F(BehaviourTreeTest, ALoggedNodeTellsWhatItDoes) {
  AsLogged node(Frames.Logger, Sequence{Good("a")}, false);
  Start(node);
  node.Stop();
  EXPECT_THAT(Frames.Logger.Messages,
              ElementsAre("[staff::Sequence] EXECUTING", "[staff::Sequence] RESULT: Success", "[staff::Sequence] STOPPING"));
}

TEST_F(BehaviourTreeTest, AModelRunsItsTreeAgainWithAnEmptyBlackboard) {
  struct : IActorBlackboard {
    void Reset() override { Target.Consume(); }
    BlackboardItem<int> Target;
  } blackboard;
  BehaviourTreeModel model(blackboard, Sequence{Slow("a"), Do{[&] { notes_ += std::to_string(blackboard.Target.View()); }}}, Ticker,
                           Frames.Dispatcher, owner_);
  model.Restart();  // starts at once, because it isn't running yet
  EXPECT_EQ(Notes(), "a");
  EXPECT_THROW(model.Start(), std::logic_error);
  blackboard.Target.Store(5);
  finish_.Publish(NodeStatus::Failure);
  EXPECT_FALSE(model.IsActive().Value());

  model.Start();
  finish_.Publish(NodeStatus::Success);
  EXPECT_EQ(Notes(), "a0");

  model.Start();
  model.Restart();
  EXPECT_FALSE(model.IsActive().Value());
  EXPECT_EQ(Notes(), "a");
  Frames.Next();
  EXPECT_EQ(Notes(), "a");
  model.Restart();
  model.Restart();  // the second one starts it at once instead of in the next frame
  Frames.Next();
  EXPECT_EQ(Notes(), "a");
  EXPECT_THAT(Frames.Logger.Messages, ElementsAre());
}

TEST_F(BehaviourTreeTest, ANodeThatThrowsHasFailed) {
  Selector tree{Do{[]() -> void { throw std::runtime_error("no such seat"); }}, Good("a")};
  Start(tree);
  EXPECT_EQ(Notes(), "a+");
  EXPECT_THAT(Frames.Logger.Messages, ElementsAre(testing::EndsWith("failed: no such seat")));
}

}  // namespace
}  // namespace staff
