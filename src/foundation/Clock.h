// The one source behind all time in the game. Tests and fast-forwarding replace it; nothing else reads the system's clock.
#pragma once

#include "foundation/ContextParts.h"
#include "foundation/Time.h"

namespace foundation {

class IClock {
 public:
  virtual ~IClock() = default;
  // The device's clock. The player may set it, so it can jump.
  virtual DateTime UtcNow() const = 0;
  // Since the program's start; never jumps, and runs on in the background and while the device sleeps.
  virtual Ticks Elapsed() const = 0;
  // By the device's clock as it is now, so it moves when the clock is set.
  DateTime ProgramStart() const { return UtcNow() - Elapsed(); }
};

class SystemClock final : public Implements<IClock> {
 public:
  SystemClock();
  DateTime UtcNow() const override;
  Ticks Elapsed() const override;

 private:
  const Ticks start_;
};

// Stands still until a test or a simulation moves it.
class ManualClock final : public Implements<IClock> {
 public:
  explicit ManualClock(DateTime now) : now_(now) {}
  DateTime UtcNow() const override { return now_; }
  Ticks Elapsed() const override { return elapsed_; }
  void Advance(Ticks span) {
    now_ += span;
    elapsed_ += span;
  }
  // Changes only the device's clock, as a player may.
  void SetUtcNow(DateTime now) { now_ = now; }

 private:
  DateTime now_;
  Ticks elapsed_{0};
};

}  // namespace foundation
