#include "foundation/SyncedCountdownTimer.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "foundation/Dispatcher.h"

namespace foundation {

SyncedCountdownTimer::SyncedCountdownTimer(VirtualTimeProviderType type, IClock& clock, IScheduler& scheduler, IFrameTimeProvider& time,
                                           IDispatcher& dispatcher, IDisposer& disposer)
    : type_(type),
      clock_(clock),
      scheduler_(scheduler),
      time_(time),
      dispatcher_(dispatcher),
      countdown_(disposer),
      secondsLeft_(Observable<double>(), disposer) {
  if (type != VirtualTimeProviderType::SystemTime && type != VirtualTimeProviderType::ScaledTime) throw std::out_of_range("type");
}

DateTime SyncedCountdownTimer::Date(const std::optional<Ticks>& time) const {
  if (!HasDates() || type_ != VirtualTimeProviderType::SystemTime) throw VirtualTimeConversionException();
  return DateTime(*time);
}

Ticks SyncedCountdownTimer::Now() const {
  return type_ == VirtualTimeProviderType::SystemTime ? clock_.UtcNow().time_since_epoch() : time_.Now();
}

void SyncedCountdownTimer::StartFromNow(DateTime endTimestamp) { Start(DateTime(Now()), endTimestamp); }

void SyncedCountdownTimer::StartFromNow(double endInSecondsFromNow) {
  constexpr Ticks longest = MaxDateTime - MinDateTime;
  const Ticks now = Now(), span = FromSeconds(std::round(endInSecondsFromNow * 1000) / 1000);
  Begin(now, now + std::clamp(span, -longest, longest));
}

void SyncedCountdownTimer::Start(DateTime startTimestamp, DateTime endTimestamp) {
  if (type_ != VirtualTimeProviderType::SystemTime) throw VirtualTimeConversionException();
  Begin(startTimestamp.time_since_epoch(), endTimestamp.time_since_epoch());
}

void SyncedCountdownTimer::Begin(Ticks start, Ticks end) {
  if (end < start) return;
  const unsigned calls = ++calls_;
  countdown_.Reset();
  start_ = start;
  end_ = end;
  programStart_ = clock_.ProgramStart();
  scheduler_.Repeat(countdown_, refreshInterval_, refreshInterval_, [this] { Refresh(); });
  dispatcher_.OnApplicationPauseLeave().Subscribe(countdown_, [this] { Refresh(); });
  isExpired_.Set(false);
  if (calls_ == calls) isRunning_.Set(true);
  if (calls_ == calls) secondsLeft_.Set(ToSeconds(end - start));
}

void SyncedCountdownTimer::Refresh() {
  const unsigned calls = calls_;
  if (const Ticks left = *end_ - Now(); left > Ticks{0}) {
    const DateTime programStart = clock_.ProgramStart();
    if (const Ticks span = programStart_ - programStart; span >= std::chrono::seconds(1)) {
      programStart_ = programStart;
      onClockSetBack_.Publish(span);
    }
    if (calls_ == calls) secondsLeft_.Set(ToSeconds(left));
    return;
  }
  countdown_.Reset();
  secondsLeft_.Set(0);
  if (calls_ != calls) return;
  start_ = end_ = std::nullopt;
  isRunning_.Set(false);
  if (calls_ == calls) isExpired_.Set(true);
}

void SyncedCountdownTimer::Cancel() {
  if (!end_) return;
  ++calls_;
  countdown_.Reset();
  isRunning_.Set(false);
  if (!isRunning_.Value()) secondsLeft_.Set(0);
}

}  // namespace foundation
