// When somebody plays who has a day to live besides.
#pragma once

#include <span>

namespace station {

struct PlayingHours {
  double Start, Minutes;  // of the day
};
constexpr PlayingHours FirstEvening[] = {{18, 45}, {20.5, 25}};
constexpr PlayingHours EveryOtherDay[] = {{8, 8}, {12.5, 8}, {17.5, 10}, {21, 10}};

inline std::span<const PlayingHours> VisitsOfDay(int day) {  // from 0
  return day == 0 ? std::span<const PlayingHours>(FirstEvening) : EveryOtherDay;
}

}  // namespace station
