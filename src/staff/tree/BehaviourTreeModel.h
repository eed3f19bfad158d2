// Runs the tree of one person.
#pragma once

#include "foundation/Dispatcher.h"
#include "foundation/ReactiveProperty.h"
#include "staff/tree/BehaviourTreeNode.h"

namespace staff {

// What the nodes of one person's tree tell each other.
class IActorBlackboard {
 public:
  virtual ~IActorBlackboard() = default;
  virtual void Reset() = 0;
};

// A note on the blackboard.
template <class T>
class BlackboardItem {
 public:
  void Store(T item) { item_ = std::move(item); }
  const T& View() const { return item_; }
  // Takes the note away: a target is never walked to twice.
  T Consume() { return std::exchange(item_, T{}); }

 private:
  T item_{};
};

class BehaviourTreeModel {
 public:
  BehaviourTreeModel(IActorBlackboard& actorBlackboard, BehaviourTree behaviourTree, BehaviourTreeTicker& ticker,
                     foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer);

  // Until the tree reports or is stopped. The owner's end stops nothing: it only keeps the tree from hearing any more.
  const foundation::ReactiveProperty<bool>& IsActive() const { return isActive_; }
  // With an empty blackboard. Throws if it runs already.
  void Start();
  void Stop();
  // Stops at once and starts in the next frame; a tree that doesn't run starts at once.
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
