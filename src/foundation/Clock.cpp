#include "foundation/Clock.h"

#include <chrono>

namespace foundation {
namespace {

Ticks Steady() { return std::chrono::duration_cast<Ticks>(std::chrono::steady_clock::now().time_since_epoch()); }

}  // namespace

SystemClock::SystemClock() : start_(Steady()) {}

DateTime SystemClock::UtcNow() const {
  return UnixEpoch + std::chrono::duration_cast<Ticks>(std::chrono::system_clock::now().time_since_epoch());
}

Ticks SystemClock::Elapsed() const { return Steady() - start_; }

}  // namespace foundation
