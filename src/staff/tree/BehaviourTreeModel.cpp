#include "staff/tree/BehaviourTreeModel.h"

#include <stdexcept>

namespace staff {

BehaviourTreeModel::BehaviourTreeModel(IActorBlackboard& actorBlackboard, BehaviourTree behaviourTree, BehaviourTreeTicker& ticker,
                                       foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer)
    : actorBlackboard_(actorBlackboard),
      behaviourTree_(std::move(behaviourTree)),
      ticker_(ticker),
      dispatcher_(dispatcher),
      disposer_(disposer),
      restart_(disposer) {}

void BehaviourTreeModel::Start() {
  if (isActive_.Value()) throw std::logic_error("Cannot start AI: Already running");
  restart_.Reset();
  isActive_.Set(true);
  actorBlackboard_.Reset();
  behaviourTree_.StartNode().Execute(disposer_, ticker_, [this](NodeStatus) { Stop(); });
}

void BehaviourTreeModel::Stop() {
  behaviourTree_.StartNode().Stop();
  isActive_.Set(false);
}

void BehaviourTreeModel::Restart() {
  if (!isActive_.Value()) return Start();
  Stop();
  restart_.Reset();
  dispatcher_.EveryUpdate().First().Subscribe(restart_, [this] { Start(); });
}

}  // namespace staff
