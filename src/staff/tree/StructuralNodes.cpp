#include "staff/tree/StructuralNodes.h"

#include <execinfo.h>

#include <algorithm>
#include <cstdlib>

#include "foundation/Logger.h"
#include "staff/tree/BehaviourTreeTicker.h"

namespace staff {

void StructuralNode::OnStop() {
  for (BehaviourTree& child : children_) child.StartNode().Stop();
}

template <NodeStatus Wanted>
void StructuralNode::RunWhile(NodeRun& run) {
  next_ = 0;
  Next<Wanted>(run, Wanted);
}

template <NodeStatus Wanted>
void StructuralNode::Next(NodeRun& run, NodeStatus previous) {
  if (previous != Wanted || next_ == children_.size()) return run.Report(previous);
  run.Execute(children_[next_++].StartNode(), [this, &run](NodeStatus status) { Next<Wanted>(run, status); });
}

void Sequence::Start(NodeRun& run) { RunWhile<NodeStatus::Success>(run); }

void SequenceIf::Start(NodeRun& run) {
  run.Execute(condition_.StartNode(), [this, &run](NodeStatus status) {
    if (status == NodeStatus::Failure) return run.Report(NodeStatus::Success);
    RunWhile<NodeStatus::Success>(run);
  });
}

void Selector::Start(NodeRun& run) { RunWhile<NodeStatus::Failure>(run); }

void Parallel::Start(NodeRun& run) {
  completedCount_ = 0;
  result_ = NodeStatus::Success;
  for (BehaviourTree& child : children_) run.Execute(child.StartNode(), [this, &run](NodeStatus status) { Collect(run, status); });
}

void Parallel::Collect(NodeRun& run, NodeStatus status) {
  if (status == NodeStatus::Failure) result_ = status;
  const std::size_t needed = maxResults_ > 0 ? maxResults_ : children_.size();
  if (++completedCount_ < std::min(needed, children_.size())) return;
  OnStop();  // before the next node starts: a later stop could undo that node's work
  run.Report(result_);
}

void RepeatUntil::Start(NodeRun& run) {
  start_ = run.Ticker().Now();
  next_ = 0;
  previous_ = NodeStatus::Success;
  run.Execute(condition_.StartNode(), [this, &run](NodeStatus status) { End(run, status); });
  if (!children_.empty()) AwaitTick(run);
}

void RepeatUntil::OnStop() {
  condition_.StartNode().Stop();
  StructuralNode::OnStop();
}

void RepeatUntil::AwaitTick(NodeRun& run) {
  run.Ticker().OnTick(run, start_, [this, &run] { Tick(run); });
}

void RepeatUntil::Tick(NodeRun& run) {
  while (previous_ == NodeStatus::Success) {
    BehaviourTreeNode& child = children_[next_].StartNode();
    next_ = (next_ + 1) % children_.size();
    isWorking_ = isStarting_ = true;
    run.Execute(child, [this, &run](NodeStatus status) {
      isWorking_ = false;
      previous_ = status;
      if (!isStarting_) AwaitTick(run);
    });
    isStarting_ = false;
    if (run.IsDisposed() || isWorking_) return;
    if (next_ == 0) return AwaitTick(run);
  }
  End(run, NodeStatus::Failure);
}

void RepeatUntil::End(NodeRun& run, NodeStatus status) {
  OnStop();
  run.Report(status);
}

void AsSuccess::Start(NodeRun& run) {
  run.Execute(children_[0].StartNode(), [&run](NodeStatus) { run.Report(NodeStatus::Success); });
}

void AsFailure::Start(NodeRun& run) {
  run.Execute(children_[0].StartNode(), [&run](NodeStatus) { run.Report(NodeStatus::Failure); });
}

void AsLogged::Start(NodeRun& run) {
  Log("EXECUTING");
  run.Execute(children_[0].StartNode(), [this, &run](NodeStatus status) {
    Log(status == NodeStatus::Success ? "RESULT: Success" : "RESULT: Failure");
    run.Report(status);
  });
}

void AsLogged::OnStop() {
  Log("STOPPING");
  StructuralNode::OnStop();
}

void AsLogged::Log(const char* message) {
  std::string trace;
  if (includeStackTrace_) {
    void* frames[64];
    const int count = backtrace(frames, static_cast<int>(std::size(frames)));
    const std::unique_ptr<char*, decltype(&std::free)> lines(backtrace_symbols(frames, count), &std::free);
    for (int i = 0; lines && i < count; ++i) trace.append("\n").append(lines.get()[i]);
  }
  logger_.Warning("[{}] {}{}", children_[0].StartNode().Name(), message, trace);
}

}  // namespace staff
