#pragma once

#include <algorithm>

#include "foundation/Clock.h"

namespace foundation {

// Finds out how far stored times must move when the device's clock is set during play, so that the time since then stays right.
//
// A clock that is earlier than at the program's start was probably ahead until now. So times from before the start don't move back that
// far, unless the latest of them lies in the future.
class ClockFollower {
 public:
  explicit ClockFollower(const IClock& clock) : clock_(clock), programStart_(clock.ProgramStart()), earliestStart_(programStart_) {}

  // By the device's clock, as it was at the last call of Follow.
  DateTime ProgramStart() const { return programStart_; }

  // Returns how far all times must move now. latest is the last of them.
  Ticks Follow(DateTime latest) {
    const DateTime before = programStart_, now = clock_.ProgramStart();
    if (abs(now - before) < std::chrono::seconds(1)) return Ticks{0};
    programStart_ = now;
    if (latest > std::min(before, clock_.UtcNow())) earliestStart_ = MinDateTime;
    return std::max(now, earliestStart_) - std::max(before, earliestStart_);
  }

 private:
  const IClock& clock_;
  DateTime programStart_;
  DateTime earliestStart_;  // times from before the program's start move back no further than this
};

}  // namespace foundation
