// The nodes that run other nodes, written around them in the order in which they run:
//
//   SequenceIf{
//       IsHungry(),
//       GoTo(kitchen),
//       Eat(),
//   }
//
// Keep the comma after the last one: it makes clang-format give each node its line. A long list without any nodes inside nodes
// needs a comment in it as well, or it is set in columns.
#pragma once

#include "foundation/Forward.h"
#include "staff/tree/BehaviourTreeNode.h"

namespace staff {

class StructuralNode : public BehaviourTreeNode {
 public:
  template <std::convertible_to<BehaviourTree>... Children>
  explicit StructuralNode(Children... children) {
    children_.reserve(sizeof...(children));
    (children_.emplace_back(std::move(children)), ...);
  }

 protected:
  void OnStop() override;
  // Runs the children one after the other for as long as they report this, then reports what the last one did.
  template <NodeStatus Wanted>
  void RunWhile(NodeRun& run);

  std::vector<BehaviourTree> children_;
  std::size_t next_ = 0;

 private:
  template <NodeStatus Wanted>
  void Next(NodeRun& run, NodeStatus previous);
};

// Runs its children one after the other. Fails with the first that fails.
class Sequence final : public StructuralNode {
 public:
  using StructuralNode::StructuralNode;

 private:
  void Start(NodeRun& run) override;
};

// A sequence behind a condition, which must know at once. When it fails the sequence is skipped, and that is a Success.
class SequenceIf final : public StructuralNode {
 public:
  template <std::convertible_to<BehaviourTree>... Children>
  explicit SequenceIf(BehaviourTree condition, Children... children)
      : StructuralNode(std::move(children)...), condition_(std::move(condition)) {}

 private:
  void Start(NodeRun& run) override;

  BehaviourTree condition_;
};

// Tries its children one after the other. Succeeds with the first that succeeds.
class Selector final : public StructuralNode {
 public:
  using StructuralNode::StructuralNode;

 private:
  void Start(NodeRun& run) override;
};

// Starts all its children together. When maxResults of them have reported, or all of them for 0, it stops the others and reports
// Success if none has failed. Without children it never reports.
class Parallel final : public StructuralNode {
 public:
  template <std::convertible_to<BehaviourTree>... Children>
  explicit Parallel(int maxResults, Children... children) : StructuralNode(std::move(children)...), maxResults_(maxResults) {}

 private:
  void Start(NodeRun& run) override;
  void Collect(NodeRun& run, NodeStatus status);

  int maxResults_;
  std::size_t completedCount_ = 0;
  NodeStatus result_ = NodeStatus::Success;
};

// Runs its children over and over until the condition reports, then reports the same. Fails when a child fails.
//
// Children start on ticks only, never when the loop itself starts. Those that report at once are followed by the next one on the
// same tick; whoever follows a child that had to wait starts on the first tick after its report. The last child always ends the
// pass: the first one starts again on the next tick, and a failure of the last one counts only then.
class RepeatUntil final : public StructuralNode {
 public:
  template <std::convertible_to<BehaviourTree>... Children>
  explicit RepeatUntil(BehaviourTree condition, Children... children)
      : StructuralNode(std::move(children)...), condition_(std::move(condition)) {}

 private:
  void Start(NodeRun& run) override;
  void OnStop() override;
  void AwaitTick(NodeRun& run);
  void Tick(NodeRun& run);
  void End(NodeRun& run, NodeStatus status);

  BehaviourTree condition_;
  foundation::Ticks start_{0};
  NodeStatus previous_ = NodeStatus::Success;
  bool isWorking_ = false;   // the child that was started last
  bool isStarting_ = false;  // it is being started: if it reports meanwhile, the tick goes on
};

// Runs a node and reports Success, whatever the node reports.
class AsSuccess final : public StructuralNode {
 public:
  explicit AsSuccess(BehaviourTree node) : StructuralNode(std::move(node)) {}

 private:
  void Start(NodeRun& run) override;
};

// Runs a node and reports Failure, whatever the node reports.
class AsFailure final : public StructuralNode {
 public:
  explicit AsFailure(BehaviourTree node) : StructuralNode(std::move(node)) {}

 private:
  void Start(NodeRun& run) override;
};

// For a programmer who wonders what a tree is doing: tells the log when the node starts, reports and is stopped.
class AsLogged final : public StructuralNode {
 public:
  AsLogged(foundation::ILogger& logger, BehaviourTree node, bool includeStackTrace = true)
      : StructuralNode(std::move(node)), logger_(logger), includeStackTrace_(includeStackTrace) {}

 private:
  void Start(NodeRun& run) override;
  void OnStop() override;
  void Log(const char* message);

  foundation::ILogger& logger_;
  bool includeStackTrace_;
};

}  // namespace staff
