// Converts records to JSON and back, by the fields that each record lists.
//
//   Json json = ToJson(record);
//   FromJson(json, record);
//
// A member that the JSON lacks keeps its value, and so does a record, list or text that is null there. Unknown members and values of
// another kind throw RecordError. Lists and dictionaries are replaced, not merged. Names may differ in case.
// Servers may add members at any time: with `static constexpr bool IgnoresOthers = true;` a record ignores unknown ones.
// This header is slow to compile: include it in as few sources as possible.
#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <list>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "foundation/Dictionary.h"
#include "foundation/SerializableTime.h"
#include "foundation/json/JsonText.h"

namespace foundation {

// "Data.CashSavegame.Cash.1: expected a number". Never quotes the value: the log must not show savegames or responses.
struct RecordError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

namespace detail {

// Where in the JSON a value stands, as a chain from the value up to the root.
struct Place {
  const Place* Parent = nullptr;
  std::string_view Name;
};
[[noreturn]] void Fail(const Place& place, std::string_view problem);

std::int64_t ReadInteger(const Json& json, std::int64_t min, std::int64_t max, const Place& place);
double ReadDouble(const Json& json, const Place& place);
Json WriteDouble(double value);
int ReadKey(std::string_view key, const Place& place);
const Json::object_t& ReadObject(const Json& json, const Place& place);
const Json::array_t& ReadArray(const Json& json, const Place& place);

using Reader = void (*)(const Json& json, void* value, const Place& place);

// Reads the members of one object by name. Members in the record's order are found without a search.
class Members {
 public:
  Members(const Json& json, const Place& place) : object_(ReadObject(json, place)), place_(place) {}
  void Read(const char* name, void* value, Reader reader);
  void RefuseOthers() const;

 private:
  const Json::object_t& object_;
  const Place& place_;
  std::size_t next_ = 0;
  std::uint64_t taken_ = 0;  // a bit for each member that was read
};

template <typename T>
concept Record = requires(T& record) {
  T::Fields(record, [](const char*, auto&) {});
};

template <typename T>
constexpr bool IsList = false;
template <typename T>
constexpr bool IsList<std::list<T>> = true;
template <typename T>
constexpr bool IsList<std::vector<T>> = true;

template <typename T>
constexpr bool IsDictionary = false;
template <typename Key, typename Value>
constexpr bool IsDictionary<foundation::Dictionary<Key, Value>> = true;

template <typename T>
constexpr bool IsOptional = false;
template <typename T>
constexpr bool IsOptional<std::optional<T>> = true;

template <typename T>
void Read(const Json& json, T& value, const Place& place);

template <typename T>
void ReadAny(const Json& json, void* value, const Place& place) {
  Read(json, *static_cast<T*>(value), place);
}

template <Record T>
void ReadRecord(const Json& json, T& record, const Place& place) {
  Members members(json, place);
  T::Fields(record, [&]<typename Field>(const char* name, Field& value) { members.Read(name, &value, ReadAny<Field>); });
  if constexpr (!requires { T::IgnoresOthers; }) members.RefuseOthers();
}

template <typename T>
void ReadList(const Json& json, T& list, const Place& place) {
  T items;
  for (const Json& item : ReadArray(json, place)) {
    const std::string index = std::to_string(items.size());
    Read(item, items.emplace_back(), Place{&place, index});
  }
  list = std::move(items);
}

template <typename Key>
std::string WriteKey(const Key& key) {
  if constexpr (std::same_as<Key, std::string>) {
    return key;
  } else {
    return std::to_string(static_cast<int>(key));
  }
}

template <typename Key, typename Value>
void ReadDictionary(const Json& json, foundation::Dictionary<Key, Value>& dictionary, const Place& place) {
  foundation::Dictionary<Key, Value> entries;
  for (const auto& [key, value] : ReadObject(json, place)) {
    if constexpr (std::same_as<Key, std::string>) {
      const std::string index = std::to_string(entries.size());  // errors are logged, and the key may be a player's id
      Read(value, entries[key], Place{&place, index});
    } else {
      Read(value, entries[static_cast<Key>(ReadKey(key, place))], Place{&place, key});
    }
  }
  dictionary = std::move(entries);
}

template <typename T>
void Read(const Json& json, T& value, const Place& place) {
  if constexpr (std::same_as<T, Json>) {
    value = json;
  } else if constexpr (std::same_as<T, bool>) {
    if (!json.is_boolean()) Fail(place, "expected true or false");
    value = json.get<bool>();
  } else if constexpr (std::integral<T>) {
    value = static_cast<T>(ReadInteger(json, std::numeric_limits<T>::min(), std::numeric_limits<T>::max(), place));
  } else if constexpr (std::is_enum_v<T>) {
    int number = 0;
    Read(json, number, place);
    value = static_cast<T>(number);
  } else if constexpr (std::same_as<T, double>) {
    value = ReadDouble(json, place);
  } else if constexpr (std::same_as<T, foundation::DateTime>) {
    std::int64_t ticks = 0;
    Read(json, ticks, place);
    value = T{foundation::Ticks{ticks}};
  } else if constexpr (std::same_as<T, foundation::SerializableDateTime>) {
    const auto time = json.is_string() ? foundation::ParseDateTime(json.get_ref<const std::string&>()) : std::nullopt;
    if (!time) Fail(place, "expected a date-time");
    value = *time;
  } else if constexpr (IsOptional<T>) {
    value.reset();
    if (!json.is_null()) Read(json, value.emplace(), place);
  } else if (json.is_null()) {
    return;
  } else if constexpr (std::same_as<T, std::string>) {
    if (!json.is_string()) Fail(place, "expected a text");
    value = json.get_ref<const std::string&>();
  } else if constexpr (IsList<T>) {
    ReadList(json, value, place);
  } else if constexpr (IsDictionary<T>) {
    ReadDictionary(json, value, place);
  } else {
    ReadRecord(json, value, place);
  }
}

}  // namespace detail

template <detail::Record T>
void FromJson(const Json& json, T& record) {
  detail::ReadRecord(json, record, {});
}

template <typename T>
Json ToJson(const T& value) {
  if constexpr (std::same_as<T, double>) {
    return detail::WriteDouble(value);
  } else if constexpr (std::is_enum_v<T>) {
    return static_cast<int>(value);
  } else if constexpr (std::same_as<T, foundation::DateTime>) {
    return value.time_since_epoch().count();
  } else if constexpr (std::same_as<T, foundation::SerializableDateTime>) {
    return foundation::ToText(value);
  } else if constexpr (detail::IsOptional<T>) {
    return value ? ToJson(*value) : Json();
  } else if constexpr (detail::IsList<T>) {
    Json::array_t list;
    list.reserve(value.size());
    for (const auto& item : value) list.push_back(ToJson(item));
    return list;
  } else if constexpr (detail::IsDictionary<T>) {
    Json object = Json::object();
    for (const auto& [key, entry] : value) AppendMember(object, detail::WriteKey(key), ToJson(entry));
    return object;
  } else if constexpr (detail::Record<T>) {
    Json object = Json::object();
    T::Fields(value, [&](const char* name, const auto& member) { AppendMember(object, name, ToJson(member)); });
    return object;
  } else {
    return value;
  }
}

}  // namespace foundation
