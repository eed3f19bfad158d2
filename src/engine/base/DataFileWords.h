// Reading the lines of a data file, and their words.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"

namespace engine {

struct DataLine {
  std::string_view File;
  int Number;
  std::size_t Indent;
  std::string_view Words;
};
// Those that say something: neither empty ones nor comments, which begin with a semicolon. They refer to both texts.
std::vector<DataLine> ReadLines(std::string_view file, std::string_view text);

// Cuts the next word off: up to a blank, or a text in quotes with everything up to its closing quote.
std::string_view NextWord(std::string_view& line);
// Without the quotes around it, if there are any.
std::string_view Unquoted(std::string_view word);
// The whole word must be a number.
std::optional<float> ReadNumber(std::string_view word);
// #rrggbb or #rrggbbaa
std::optional<Color> ReadColor(std::string_view word);

}  // namespace engine
