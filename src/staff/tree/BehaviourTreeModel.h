// Runs the behaviour tree of one person.
#pragma once

#include "foundation/Dispatcher.h"
#include "foundation/ReactiveProperty.h"
#include "staff/tree/BehaviourTreeNode.h"

namespace staff {

// The data that the nodes of one person's tree share.
class IActorBlackboard {
 public:
  virtual ~IActorBlackboard() = default;
  virtual void Reset() = 0;
};

// One value on the blackboard.
template <class T>
class BlackboardItem {
 public:
  void Store(T item) { item_ = std::move(item); }
  const T& View() const { return item_; }
  // Also clears the value, so that no target is walked to twice.
  T Consume() { return std::exchange(item_, T{}); }

 private:
  T item_{};
};

class BehaviourTreeModel {
 public:
  BehaviourTreeModel(IActorBlackboard& actorBlackboard, BehaviourTree behaviourTree, BehaviourTreeTicker& ticker,
                     foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer);

  // True until the tree completes or is stopped. The owner's end only removes the tree's subscriptions, so the value stays true.
  const foundation::ReactiveProperty<bool>& IsActive() const { return isActive_; }
  // Starts with an empty blackboard. Throws std::logic_error if the tree is running.
  void Start();
  void Stop();
  // Stops at once and starts in the next frame. A tree that isn't running starts at once.
  void Restart();

 private:
  IActorBlackboard& actorBlackboard_;
  BehaviourTree behaviourTree_;
  BehaviourTreeTicker& ticker_;
  foundation::IDispatcher& dispatcher_;
  foundation::IDisposer& disposer_;
  foundation::CustomLifecycle restart_;
  foundation::ReactiveProperty<bool> isActive_{false};
};

}  // namespace staff
