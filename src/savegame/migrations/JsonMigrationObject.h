// How migrations read and change a stored savegame: every getter checks the kind of what it finds and throws instead of guessing,
// so that a savegame of an unexpected shape stops the load and is never rewritten by half.
//
//   JsonMigrationObject station = data.GetObject("FireStationSavegame");
//   station.SetOrAdd("Level", station.GetInt("Level") + 1);
//   for (JsonMigrationObject item : station.GetArray("Items").ToObjects()) item.SetOrAdd("Level", 0);
//
// It is a view of one value in the tree, not a copy, and what one view changes all others see. Like a reference into a vector it
// ends when the object or array that holds the value gets or loses another; SetOrAdd on an existing member and changes further
// inside leave it intact.
#pragma once

#include <cstddef>
#include <stdexcept>
#include <string>
#include <vector>

#include "foundation/json/JsonText.h"

namespace savegame {

struct MigrationException : std::runtime_error {
  using std::runtime_error::runtime_error;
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

  // Of an object.
  std::vector<std::string> Properties() const;
  bool Exists(const std::string& name) const;
  bool IsNull(const std::string& name) const;                    // there, but null
  JsonMigrationObject Get(const std::string& name) const;        // of any kind
  JsonMigrationObject GetObject(const std::string& name) const;  // or null, which has no members
  JsonMigrationObject GetArray(const std::string& name) const;
  int GetInt(const std::string& name) const;
  double GetDouble(const std::string& name) const;  // also from an integer
  bool GetBoolean(const std::string& name) const;
  void SetOrAdd(const std::string& name, foundation::Json value);    // keeps the place of an existing member
  void Set(const std::string& name, foundation::Json value);         // the member must exist
  void Add(const std::string& name, foundation::Json value);         // does nothing when the member exists
  foundation::Json Remove(const std::string& name);                  // what was removed, to put it elsewhere
  void Rename(const std::string& name, const std::string& newName);  // an existing member of the new name stays, and this one is lost

  // Of an array.
  JsonMigrationObject Get(std::size_t index) const;        // of any kind
  JsonMigrationObject GetObject(std::size_t index) const;  // or null
  bool IsNull(std::size_t index) const;                    // false outside the array
  void Push(foundation::Json value);                       // of the same kind as the first element
  void PushBack(foundation::Json value);
  void Remove(std::size_t index);

  // All elements of an array or values of an object, each of which must be an object.
  class Objects;
  Objects ToObjects() const;

 private:
  foundation::Json::array_t& Elements(const std::string& use) const;
  void Guard(bool isFine, const foundation::Json* value, const std::string& problem) const;

  foundation::Json* value_;
};

// For range-for. An element that is no object throws only when its turn comes.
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
