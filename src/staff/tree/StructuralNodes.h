// Nodes that run other nodes, in the order in which they are written:
//
//   SequenceIf{
//       IsHungry(),
//       GoTo(kitchen),
//       Eat(),
//   }
//
// Keep the comma after the last node: it makes clang-format give each node its own line. A long list without nested nodes also needs a
// comment inside, or clang-format sets it in columns.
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
  // Runs the children one after the other while they report Wanted. Then reports the status of the last one.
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

// A sequence with a condition. If the condition fails, the sequence is skipped and reports Success.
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

// Starts all its children together. When maxResults of them have reported (0 for all), it stops the others and reports Success if none has
// failed. Without children it never reports.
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

// Runs its children over and over until the condition reports, then reports the condition's status. Fails if a child fails.
//
// Children start on ticks only, never when the loop itself starts. If a child reports at once, the next one starts on the same tick,
// otherwise on the first tick after the report. After the last child, the first one always waits for the next tick, and a failure of the
// last one counts only then.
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
  bool isWorking_ = false;   // the latest child hasn't reported yet
  bool isStarting_ = false;  // the latest child is being started: if it reports now, the tick continues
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

// For debugging a tree: logs when the node starts, reports and is stopped.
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
