// Durations as the player reads them: 2h 15m, 50s.
//
//   label.SetText(disposer, ObserveTime(localization, timer.SecondsLeft()));  // any timer
//   label.SetText(disposer, localization.ObserveText("TimeLeft", ObserveTime(localization, timer.SecondsLeft())));  // 2h 15m left
//   ConvertTimeToString(localization, 5400, {.Units = 1, .RoundUp = true})  // 2h
#pragma once

#include <cstdint>
#include <string>

#include "foundation/Localization.h"

namespace foundation {

enum class TimeUnit { Days, Hours, Minutes, Seconds };

struct TimeFormat {
  TimeUnit Largest = TimeUnit::Days;  // also contains the larger units: 50h
  TimeUnit Smallest = TimeUnit::Seconds;
  int Units = 2;         // at most; a unit that is zero is left out
  bool RoundUp = false;  // rounds up the last unit that is shown
};

std::string ConvertTimeToString(const ILocalizationService& localization, double seconds, const TimeFormat& format = {});
// ConvertTimeToString as a stream: publishes on subscription and whenever the text changes.
Observable<std::string> ObserveTime(const ILocalizationService& localization, const IObservable<double>& seconds,
                                    const TimeFormat& format = {});

// 01:02:05; the hours may exceed 99.
std::string ConvertTimeToHoursMinuteSeconds(std::int64_t seconds);

}  // namespace foundation
