#include "staff/tree/ActionNodes.h"

namespace staff {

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
