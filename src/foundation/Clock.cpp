#include "foundation/Clock.h"

#include <chrono>
#include <ctime>

namespace foundation {
namespace {

// The standard library's clock stands still while a Linux computer sleeps.
Ticks Steady() {
  timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);
  return std::chrono::duration_cast<Ticks>(std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec));
}

}  // namespace

SystemClock::SystemClock() : start_(Steady()) {}

DateTime SystemClock::UtcNow() const {
  return UnixEpoch + std::chrono::duration_cast<Ticks>(std::chrono::system_clock::now().time_since_epoch());
}

Ticks SystemClock::Elapsed() const { return Steady() - start_; }

}  // namespace foundation
