#include "engine/base/DataFileWords.h"

#include <algorithm>
#include <charconv>

namespace engine {

std::string_view NextWord(std::string_view& line) {
  line.remove_prefix(std::min(line.find_first_not_of(" \t\r"), line.size()));
  const std::size_t quote = line.find('"');
  std::size_t end = std::min(line.find_first_of(" \t\r"), line.size());
  if (quote < end) end = std::min(line.find('"', quote + 1), line.size() - 1) + 1;
  const std::string_view word = line.substr(0, end);
  line.remove_prefix(end);
  return word;
}

std::optional<float> ReadNumber(std::string_view word) {
  float number = 0;
  const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
  if (error != std::errc() || end != word.data() + word.size()) return std::nullopt;
  return number;
}

std::optional<Color> ReadColor(std::string_view word) {
  if ((word.size() != 7 && word.size() != 9) || word[0] != '#') return std::nullopt;
  std::uint32_t value = 0;
  const auto [end, error] = std::from_chars(word.data() + 1, word.data() + word.size(), value, 16);
  if (error != std::errc() || end != word.data() + word.size()) return std::nullopt;
  return word.size() == 7 ? Color::Hex(value) : Color::Hex(value >> 8, static_cast<std::uint8_t>(value));
}

}  // namespace engine
