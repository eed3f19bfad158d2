// Amounts as the player reads them: 999, 1.23K, 45.6M, 7.89ab.
#pragma once

#include <string>

namespace foundation {

// Three digits and a suffix: K, M, B, T, then aa to cz.
std::string MinifyFormat(double amount);
// 0.253 becomes 25.3; the sign is the caller's.
std::string MinifyPercentage(double share);
// 1 234 568
std::string FormatPremiumCurrency(double amount);

}  // namespace foundation
