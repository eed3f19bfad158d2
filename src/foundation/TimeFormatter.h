// Durations as the player reads them: 2h 15m, 50s.
//
//   label.SetText(disposer, ObserveTime(localization, timer.SecondsLeft()));  // of any timer
//   label.SetText(disposer, localization.ObserveText("TimeLeft", ObserveTime(localization, timer.SecondsLeft())));  // 2h 15m left
//   ConvertTimeToString(localization, 5400, {.Units = 1, .RoundUp = true})  // 2h
#pragma once

#include <cstdint>
#include <string>

#include "foundation/Localization.h"

namespace foundation {

enum class TimeUnit { Days, Hours, Minutes, Seconds };

struct TimeFormat {
  TimeUnit Largest = TimeUnit::Days;  // holds everything above it too: 50h
  TimeUnit Smallest = TimeUnit::Seconds;
  int Units = 2;         // at most; a unit that is zero is left out
  bool RoundUp = false;  // the last unit counts as begun
};

std::string ConvertTimeToString(const ILocalizationService& localization, double seconds, const TimeFormat& format = {});
// The same for seconds that run: speaks at once, then whenever the text has changed.
Observable<std::string> ObserveTime(const ILocalizationService& localization, const IObservable<double>& seconds,
                                    const TimeFormat& format = {});

// 01:02:05; the hours may pass 99.
std::string ConvertTimeToHoursMinuteSeconds(std::int64_t seconds);

}  // namespace foundation
