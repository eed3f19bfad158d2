// What everybody's tree may do, whatever the job.
#pragma once

#include "foundation/Scheduler.h"
#include "staff/tree/BehaviourTreeNode.h"

namespace staff {

// Never reports: the condition of a loop for life.
Do Never();
// Some game time. A running countdown would cost something in every frame; this costs nothing.
Do Wait(foundation::IScheduler& scheduler, foundation::Ticks duration);

}  // namespace staff
