// How many of something there are in a minute: 27.9, in German 27,9. Only amounts of cash look the same in every language.
#pragma once

#include "foundation/Culture.h"
#include "foundation/NumberFormatter.h"

namespace foundation {

inline std::string FormatRate(const Culture& culture, double rate) {
  std::string text = MinifyFormat(rate);
  if (const std::size_t point = text.find('.'); point != std::string::npos) text.replace(point, 1, culture.DecimalSeparator);
  return text;
}

}  // namespace foundation
