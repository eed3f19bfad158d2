// What the standard library lacks for lists and dictionaries.
//
//   for (const auto& [captain, room] : GetAllPairsWith(captains, rooms)) Try(captain, room);
//   logger.Debug("Cards: {}", ToFormattedString(cards, [](int id) { return Name(id); }, [](int count) { return std::to_string(count); }));
#pragma once

#include <fmt/format.h>

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace foundation {

// All pairs of an element of set1 and one of set2, in order.
template <class A, class B>
std::vector<std::pair<A, B>> GetAllPairsWith(const std::vector<A>& set1, const std::vector<B>& set2) {
  std::vector<std::pair<A, B>> pairs;
  pairs.reserve(set1.size() * set2.size());
  for (const A& a : set1)
    for (const B& b : set2) pairs.emplace_back(a, b);
  return pairs;
}

// {a, b, c}
template <class List, class Mapper>
std::string ToFormattedString(const List& list, Mapper mapper, std::string_view separator = ", ") {
  std::vector<std::string> texts;
  for (const auto& element : list) texts.push_back(mapper(element));
  return fmt::format("{{{}}}", fmt::join(texts, separator));
}
// {a=1, b=2}
template <class Map, class KeyMapper, class ValueMapper>
requires requires(ValueMapper mapper, const typename Map::mapped_type& value) { mapper(value); }
std::string ToFormattedString(const Map& dictionary, KeyMapper keyMapper, ValueMapper valueMapper, std::string_view elementSeparator = ", ",
                              std::string_view keyValueSeparator = "=") {
  const auto entry = [&](const auto& pair) {
    return fmt::format("{}{}{}", keyMapper(pair.first), keyValueSeparator, valueMapper(pair.second));
  };
  return ToFormattedString(dictionary, entry, elementSeparator);
}

}  // namespace foundation
