#pragma once

#include <vector>

#include "economy/Interfaces.h"

namespace economy {

// How many seconds' income boosts have added in a stretch of time: with a factor of 3, every second counts two more.
double GetExtraSeconds(const std::vector<ITimedBoost*>& boosts, const DateTimeInterval& time);

}  // namespace economy
