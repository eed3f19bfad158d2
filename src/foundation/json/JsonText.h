// JSON as savegames hold it: members keep their order, 5 and 5.0 stay distinct, every number survives a round trip.
//
//   Json root = ParseJson(text);  // throws JsonError
//   int version = root.at("Version").get<int>();
//
//   Json cash = Json::object();
//   AppendMember(cash, "1", 250.0);
//   std::string text = ToText(cash);  // {"1":250.0}
//
// The library's own reader takes five times as long and lets a later member quietly replace an earlier one of its name; its
// writer turns infinity into null. So only the tree is the library's.
#pragma once

#include <cstddef>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <string>
#include <string_view>

namespace foundation {

using Json = nlohmann::ordered_json;

class JsonError : public std::runtime_error {
 public:
  JsonError(const std::string& reason, std::size_t offset);  // the offset in the text is in bytes
};

constexpr int MaxJsonDepth = 64;  // objects and arrays inside each other

// One JSON value and nothing after it. Refuses, besides malformed text: deeper nesting, two members of one name in an object,
// text that isn't UTF-8, and numbers that neither an int64 nor a double can hold.
Json ParseJson(std::string_view text);

// Throws JsonError for what can't be read again: infinity, not-a-number, strings that aren't UTF-8, deeper nesting.
std::string ToText(const Json& json);
std::string ToIndentedText(const Json& json);

// For building objects. It doesn't look for an earlier member of the name, and moves the members when the object grows. The library's own
// insertion searches each time and copies every value, however large, when it grows.
void AppendMember(Json& object, std::string name, Json value);

}  // namespace foundation
