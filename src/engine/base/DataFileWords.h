// Reading the words of a data file's line.
#pragma once

#include <optional>
#include <string_view>

#include "engine/base/Geometry.h"

namespace engine {

// Cuts the next word off: up to a blank, or a text in quotes with everything up to its closing quote.
std::string_view NextWord(std::string_view& line);
// The whole word must be a number.
std::optional<float> ReadNumber(std::string_view word);
// #rrggbb or #rrggbbaa
std::optional<Color> ReadColor(std::string_view word);

}  // namespace engine
