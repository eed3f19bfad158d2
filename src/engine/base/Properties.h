// What a designer wrote at a node for the game's code to read, such as "StationId=2 Open=yes".
//
//   const int station = node.Properties().Get<int>("StationId");       // throws with file and line when it isn't there
//   const bool open = node.Properties().Get<bool>("Open", true);       // true when it isn't there
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

class Properties {
 public:
  // Empty when nothing is written.
  bool IsEmpty() const { return values_.empty(); }
  bool Has(std::string_view name) const { return Find(name) != nullptr; }
  // The place is where it is written, for messages.
  void Set(std::string_view name, std::string value, std::string place);

  // T is int, float, double, bool ("yes" or "no") or std::string. A value of another kind throws std::invalid_argument.
  template <class T>
  T Get(std::string_view name) const;
  template <class T>
  T Get(std::string_view name, T otherwise) const {
    return Has(name) ? Get<T>(name) : otherwise;
  }
  // File and line.
  const std::string& Place() const { return place_; }

 private:
  const std::string* Find(std::string_view name) const;

  std::string place_;
  std::vector<std::pair<std::string, std::string>> values_;
};

}  // namespace engine
