// Migrations read and change a stored savegame through this class. Every getter checks the value's type and throws instead of guessing, so
// loading stops at a savegame of an unexpected shape, and its file stays as it was.
//
//   JsonMigrationObject station = data.GetObject("FireStationSavegame");
//   station.SetOrAdd("Level", station.GetInt("Level") + 1);
//   for (JsonMigrationObject item : station.GetArray("Items").ToObjects()) item.SetOrAdd("Level", 0);
//
// An object is a view of one value in the tree, not a copy. Like a reference into a vector, it becomes invalid when the object or array
// that holds the value gets or loses another one. SetOrAdd on an existing member and changes further inside keep it valid.
#pragma once

#include <cstddef>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "foundation/json/JsonText.h"

namespace savegame {

// what() names the fault, for the log.
struct MigrationException : std::runtime_error {
  explicit MigrationException(const std::string& fault, std::string json = "") : std::runtime_error(fault), Json(std::move(json)) {}
  const std::string Json;  // the JSON at fault, for support; up to the whole savegame
};
struct InvalidJsonTypeException : MigrationException {
  using MigrationException::MigrationException;
};
struct PropertyDoesNotExistMigrationException : MigrationException {
  using MigrationException::MigrationException;
};
struct ValueHasNoIndexerMigrationException : MigrationException {
  using MigrationException::MigrationException;
};

class JsonMigrationObject {
 public:
  explicit JsonMigrationObject(foundation::Json& value) : value_(&value) {}

  const foundation::Json& Value() const { return *value_; }
  explicit operator bool() const { return !value_->is_null(); }
  std::string ToString() const { return foundation::ToIndentedText(*value_); }
  std::size_t Count() const;  // elements or members

  // For objects:
  std::vector<std::string> Properties() const;
  bool Exists(const std::string& name) const;
  bool IsNull(const std::string& name) const;                    // false if missing
  JsonMigrationObject Get(const std::string& name) const;        // of any type
  JsonMigrationObject GetObject(const std::string& name) const;  // may be null
  JsonMigrationObject GetArray(const std::string& name) const;
  int GetInt(const std::string& name) const;
  double GetDouble(const std::string& name) const;  // also from an integer
  bool GetBoolean(const std::string& name) const;
  void SetOrAdd(const std::string& name, foundation::Json value);    // keeps the place of an existing member
  void Set(const std::string& name, foundation::Json value);         // the member must exist
  void Add(const std::string& name, foundation::Json value);         // does nothing if the member exists
  foundation::Json Remove(const std::string& name);                  // returns the removed value
  void Rename(const std::string& name, const std::string& newName);  // if the new name exists, its member stays and this value is lost

  // For arrays:
  JsonMigrationObject Get(std::size_t index) const;        // of any type
  JsonMigrationObject GetObject(std::size_t index) const;  // may be null
  bool IsNull(std::size_t index) const;                    // false outside the array
  void Push(foundation::Json value);                       // must have the first element's type
  void PushBack(foundation::Json value);
  void Remove(std::size_t index);

  // The elements of an array or the values of an object. Each must be an object.
  class Objects;
  Objects ToObjects() const;

 private:
  foundation::Json::array_t& Elements(const std::string& use) const;
  void Guard(bool isFine, const foundation::Json* value, const std::string& problem) const;

  foundation::Json* value_;
};

// For range-for. An element that isn't an object throws when the loop reaches it.
class JsonMigrationObject::Objects {
 public:
  struct Iterator {
    JsonMigrationObject Parent;
    foundation::Json::iterator At;
    JsonMigrationObject operator*() const;
    Iterator& operator++() {
      ++At;
      return *this;
    }
    bool operator!=(const Iterator& other) const { return At != other.At; }
  };

  explicit Objects(JsonMigrationObject parent) : parent_(parent) {}
  Iterator begin() const { return {parent_, parent_.value_->begin()}; }
  Iterator end() const { return {parent_, parent_.value_->end()}; }

 private:
  JsonMigrationObject parent_;
};

}  // namespace savegame
