// A person's day as a tree: the leaves act or wait, the nodes above them set the order.
//
//   BehaviourTree day = RepeatUntil{
//       Dismissed(),
//       GoTo(kitchen),
//       Do{[&] { person.SetSeated(true); }},
//       Wait(scheduler, minutes(5)),
//   };
//
// A node reports Success or Failure once, as soon as it knows. It isn't polled, so waiting for an event costs nothing. If it reports at
// once, the next node starts in the same call. An exception while a node starts is logged and counts as a Failure.
#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <utility>

#include "foundation/Disposer.h"
#include "foundation/Forward.h"
#include "foundation/Time.h"

namespace staff {

class BehaviourTreeNode;
class BehaviourTreeTicker;

enum class NodeStatus { Success = 0, Failure = 1 };

// One run of a node, from its start until it reports or is stopped. It owns the node's subscriptions and the runs of its children. After
// its end it reports nothing and starts nothing.
class NodeRun final : public foundation::Disposer {
 public:
  using OnCompleted = std::function<void(NodeStatus)>;
  NodeRun(foundation::IDisposer& owner, BehaviourTreeTicker& ticker, OnCompleted onCompleted)
      : Disposer(owner), ticker_(ticker), onCompleted_(std::move(onCompleted)) {}

  void Report(NodeStatus status);
  void Execute(BehaviourTreeNode& child, OnCompleted onCompleted);
  BehaviourTreeTicker& Ticker() const { return ticker_; }

 private:
  BehaviourTreeTicker& ticker_;
  const OnCompleted onCompleted_;
};

class BehaviourTreeNode {
 public:
  BehaviourTreeNode() = default;
  BehaviourTreeNode(BehaviourTreeNode&&) = default;  // only into its tree, before it runs
  virtual ~BehaviourTreeNode() = default;

  // Starts from the beginning, even if it was running.
  void Execute(foundation::IDisposer& owner, BehaviourTreeTicker& ticker, NodeRun::OnCompleted onCompleted);
  // Ends the run without a report. Also stops all nodes below, running or not.
  void Stop();
  // The name in log messages.
  virtual std::string Name() const;

 private:
  virtual void Start(NodeRun& run) = 0;
  virtual void OnStop() = 0;
  void EndRun();

  std::unique_ptr<NodeRun> run_;
};

// A node and all that is below it.
class BehaviourTree {
 public:
  template <std::derived_from<BehaviourTreeNode> Node>
  BehaviourTree(Node start)  // NOLINT(google-explicit-constructor): a tree is written as its first node
      : start_(std::make_unique<Node>(std::move(start))) {}

  BehaviourTreeNode& StartNode() const { return *start_; }

 private:
  std::unique_ptr<BehaviourTreeNode> start_;
};

// A leaf. Its action is a function that
//   does something and succeeds:  Do{[this] { staff_.SetEquipped(true); }}
//   answers a question:           Do{[this] { return staff_.IsEquipped(); }}  // false is a Failure
//   waits:                        Do{[this](NodeRun& run) {
//                                   staff_.OnDestinationReached().Subscribe(run, [&run] { run.Report(NodeStatus::Success); });
//                                 }}
// onStop cleans up after an interrupted action. It is called even if the leaf wasn't running.
class Do final : public BehaviourTreeNode {
 public:
  template <class Action>
  explicit Do(Action action, std::function<void()> onStop = nullptr) : action_(Reporting(std::move(action))), onStop_(std::move(onStop)) {}

  std::string Name() const override;

 private:
  void Start(NodeRun& run) override { action_(run); }
  void OnStop() override {
    if (onStop_) onStop_();
  }

  template <class Action>
  static auto Reporting(Action action) {
    if constexpr (std::is_invocable_v<Action&, NodeRun&>)
      return action;
    else if constexpr (std::is_same_v<std::invoke_result_t<Action&>, bool>)
      return [action = std::move(action)](NodeRun& run) { run.Report(action() ? NodeStatus::Success : NodeStatus::Failure); };
    else
      return [action = std::move(action)](NodeRun& run) {
        action();
        run.Report(NodeStatus::Success);
      };
  }

  std::function<void(NodeRun&)> action_;
  std::function<void()> onStop_;
};

// Never reports. As a condition, it makes a loop endless.
Do Never();
// Waits for scaled time. A running countdown would cost something in every frame; this costs nothing.
Do Wait(foundation::IScheduler& scheduler, foundation::Ticks duration);

}  // namespace staff
