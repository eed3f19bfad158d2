// Points in time and spans, in ticks of 100 ns as savegames store them.
//
//   DateTime start = clock.UtcNow();
//   Ticks away = clock.UtcNow() - start;
//   double seconds = ToSeconds(away);
#pragma once

#include <chrono>
#include <cstdint>
#include <ratio>

namespace foundation {

using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

// Counts from midnight of 0001-01-01, UTC. It has no now(), because the time must come from IClock, which tests replace.
// Never convert to system_clock, whose range ends in the year 2262, while "never" is stored as the year 9999.
struct UtcClock {
  using duration = Ticks;
  using rep = duration::rep;
  using period = duration::period;
  using time_point = std::chrono::time_point<UtcClock>;
  static constexpr bool is_steady = false;
};
using DateTime = UtcClock::time_point;

constexpr DateTime MinDateTime{Ticks{0}};
constexpr DateTime MaxDateTime{Ticks{3'155'378'975'999'999'999}};  // the last tick of the year 9999
constexpr DateTime UnixEpoch{Ticks{621'355'968'000'000'000}};

// The midnight at which the day began. The game's days follow UTC in every time zone.
constexpr DateTime DayOf(DateTime time) { return std::chrono::floor<std::chrono::days>(time); }

// Values out of range become the longest or shortest span, not-a-number becomes zero.
Ticks FromSeconds(double seconds);
constexpr double ToSeconds(Ticks span) { return static_cast<double>(span.count()) / 10'000'000.0; }

// Cuts towards zero. Infinity and numbers too large become the nearest int, not-a-number becomes 0.
int ToInt(double value);
std::int64_t ToInt64(double value);

}  // namespace foundation
