// Points in time as savegames store them: some sections count ticks, others write a text.
//
//   record.ConstructionStarted = clock.UtcNow();
//   if (record.ConstructionStarted.Time() < now) ...
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "foundation/Time.h"

namespace foundation {

class IDisposer;
template <class T>
class ReactiveProperty;

// {"Serialized": ticks}. The default is MinDateTime.
class SerializableTimestamp {
 public:
  SerializableTimestamp() = default;
  SerializableTimestamp(DateTime time) : time_(time) {}  // NOLINT(google-explicit-constructor): assigned like a plain time
  DateTime Time() const { return time_; }
  static void Fields(auto& record, auto&& field) { field("Serialized", record.time_); }

 private:
  DateTime time_ = MinDateTime;
};

// "2021-03-04T05:06:07Z", or without the Z. Both mean the same time; the Z is kept so that the text stays as it was read.
class SerializableDateTime {
 public:
  SerializableDateTime() = default;
  // MinDateTime stands for "never", which is written without Z.
  SerializableDateTime(DateTime time)  // NOLINT(google-explicit-constructor): assigned like a plain time
      : SerializableDateTime(time, time != MinDateTime) {}
  SerializableDateTime(DateTime time, bool hasZ) : time_(time), hasZ_(hasZ) {}
  DateTime Time() const { return time_; }
  bool HasZ() const { return hasZ_; }

 private:
  DateTime time_ = MinDateTime;
  bool hasZ_ = false;
};

// Writes up to seven digits for the fraction of a second, and none for whole seconds.
std::string ToText(const SerializableDateTime& time);
std::optional<SerializableDateTime> ParseDateTime(std::string_view text);  // empty if the text has another form

// Properties that start with the stored time and write every change back.
ReactiveProperty<DateTime> GetReactivePersistence(SerializableTimestamp& stored, IDisposer& owner);
ReactiveProperty<DateTime> GetReactivePersistence(SerializableDateTime& stored, IDisposer& owner);

}  // namespace foundation
