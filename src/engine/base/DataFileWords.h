// Splits data files, such as models and templates, into lines and words.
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
// Skips empty lines and comments, which begin with a semicolon. The result refers to both texts, so they must outlive it.
std::vector<DataLine> ReadLines(std::string_view file, std::string_view text);

// Removes the next word from the line and returns it. Blanks inside quotes belong to the word.
std::string_view NextWord(std::string_view& line);
std::string_view Unquoted(std::string_view word);
// Empty unless the whole word is a number.
std::optional<float> ReadNumber(std::string_view word);
// #rrggbb or #rrggbbaa
std::optional<Color> ReadColor(std::string_view word);

}  // namespace engine
