#include "engine/base/Properties.h"

#include <fmt/format.h>

#include <stdexcept>

#include "foundation/Text.h"

namespace engine {
namespace {

template <class Number>
bool Read(const std::string& text, Number& value) {
  return foundation::ParseNumber(text, value);
}
bool Read(const std::string& text, bool& value) {
  value = text == "yes";
  return value || text == "no";
}
bool Read(const std::string& text, std::string& value) {
  value = text;
  return true;
}

}  // namespace

const std::string* Properties::Find(std::string_view name) const {
  for (const auto& [key, value] : values_)
    if (key == name) return &value;
  return nullptr;
}

void Properties::Set(std::string_view name, std::string value, std::string place) {
  place_ = std::move(place);
  for (auto& [key, old] : values_)
    if (key == name) {
      old = std::move(value);
      return;
    }
  values_.emplace_back(name, std::move(value));
}

template <class T>
T Properties::Get(std::string_view name) const {
  const std::string* text = Find(name);
  if (!text) throw std::out_of_range(fmt::format("{}: {} is missing", place_, name));
  T value{};
  if (!Read(*text, value)) throw std::invalid_argument(fmt::format("{}: {}={} is of the wrong kind", place_, name, *text));
  return value;
}
template int Properties::Get(std::string_view) const;
template float Properties::Get(std::string_view) const;
template double Properties::Get(std::string_view) const;
template bool Properties::Get(std::string_view) const;
template std::string Properties::Get(std::string_view) const;

}  // namespace engine
