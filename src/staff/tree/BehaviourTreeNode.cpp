#include "staff/tree/BehaviourTreeNode.h"

#include "foundation/Logger.h"
#include "foundation/Scheduler.h"
#include "foundation/TypeName.h"

namespace staff {

void NodeRun::Report(NodeStatus status) {
  if (IsDisposed()) return;
  Dispose();
  onCompleted_(status);
}

void NodeRun::Execute(BehaviourTreeNode& child, OnCompleted onCompleted) {
  if (!IsDisposed()) child.Execute(*this, ticker_, std::move(onCompleted));
}

void BehaviourTreeNode::Execute(foundation::IDisposer& owner, BehaviourTreeTicker& ticker, NodeRun::OnCompleted onCompleted) {
  EndRun();
  NodeRun& run = *(run_ = std::make_unique<NodeRun>(owner, ticker, std::move(onCompleted)));
  try {
    Start(run);
  } catch (...) {
    if (foundation::ILogger* const logger = foundation::ILogger::Newest()) logger->Error(std::current_exception(), "{} failed", Name());
    run.Report(NodeStatus::Failure);
  }
}

void BehaviourTreeNode::Stop() {
  EndRun();
  OnStop();
}

void BehaviourTreeNode::EndRun() {
  if (!run_) return;
  run_->Dispose();
  FreeLater(std::move(run_));  // the caller may have been called by this run
}

std::string BehaviourTreeNode::Name() const { return foundation::TypeName(typeid(*this)); }

std::string Do::Name() const { return foundation::TypeName(action_.target_type()); }

Do Never() {
  return Do{[](NodeRun&) {}};
}

Do Wait(foundation::IScheduler& scheduler, foundation::Ticks duration) {
  return Do{[&scheduler, duration](NodeRun& run) {
    if (duration <= foundation::Ticks{0}) return run.Report(NodeStatus::Success);
    scheduler.Schedule(run, duration, [&run] { run.Report(NodeStatus::Success); });
  }};
}

}  // namespace staff
