// Rates and shares as the player's language writes them, in three digits. Only amounts of cash look the same in every language.
//
//   FormatRate(culture, 27.94)    // 27.9   27,9
//   FormatShare(culture, 0.125)   // 12.5%  12,5 %
#pragma once

#include <string>

namespace foundation {

struct Culture;

std::string FormatRate(const Culture& culture, double rate);
std::string FormatShare(const Culture& culture, double share);

}  // namespace foundation
