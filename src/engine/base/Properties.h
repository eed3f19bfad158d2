// Values that designers write at a node for the game's code, such as "StationId=2 Open=yes".
//
//   const int station = node.Properties().Get<int>("StationId");       // throws with file and line if it is missing
//   const bool open = node.Properties().Get<bool>("Open", true);       // true if it is missing
#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

class Properties {
 public:
  bool IsEmpty() const { return values_.empty(); }
  bool Has(std::string_view name) const { return Find(name) != nullptr; }
  // The place is the file and line, for error messages.
  void Set(std::string_view name, std::string value, std::string place);

  // T is int, float, double, bool ("yes" or "no") or std::string. A value of another kind throws std::invalid_argument.
  template <class T>
  T Get(std::string_view name) const;
  template <class T>
  T Get(std::string_view name, T otherwise) const {
    return Has(name) ? Get<T>(name) : otherwise;
  }
  const std::string& Place() const { return place_; }

 private:
  const std::string* Find(std::string_view name) const;

  std::string place_;
  std::vector<std::pair<std::string, std::string>> values_;
};

}  // namespace engine
