// How a language writes numbers and dates. The words come from assets/terms.
//
//   const Culture& culture = localization.CurrentCulture();
//   culture.Format(1.5)            // 1.5     1,5
//   culture.FormatGrouped(12345)   // 12,345  12.345
//   culture.FormatPercent(0.456)   // 46%     46 %
//   culture.FormatDate(eventEnd)   // 5/1/2026  05.01.2026
//
// MinifyFormat, the short form of amounts, follows the language by itself.
#pragma once

#include <string>

#include "foundation/Time.h"

namespace foundation {

struct Culture {
  std::string DecimalSeparator = ".";
  std::string GroupSeparator = ",";
  std::string Percent = "{0}%";
  std::string ShortDate = "M/d/yyyy";  // a doubled letter: always two digits

  std::string Format(double number) const;
  std::string Format(float number) const;
  std::string FormatGrouped(double number, int decimals = 0) const;  // rounds halves away from zero
  std::string FormatPercent(double share) const;                     // without decimals
  std::string FormatDate(DateTime date) const;
};

// With three digits: 0.125 is 12.5%  12,5 %
std::string FormatShare(const Culture& culture, double share);

}  // namespace foundation
