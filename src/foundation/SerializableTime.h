// Points in time as savegames keep them: some sections count ticks, others write a text.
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

// {"Serialized": ticks}. A new one holds the earliest moment.
class SerializableTimestamp {
 public:
  SerializableTimestamp() = default;
  SerializableTimestamp(DateTime time) : time_(time) {}  // NOLINT(google-explicit-constructor): assigned like a plain time
  DateTime Time() const { return time_; }
  static void Fields(auto& record, auto&& field) { field("Serialized", record.time_); }

 private:
  DateTime time_ = MinDateTime;
};

// "2021-03-04T05:06:07Z", or the same without the Z. The time means the same; the Z is kept so that text stays as it was read.
class SerializableDateTime {
 public:
  SerializableDateTime() = default;
  // The earliest moment stands for "never", which is written without Z.
  SerializableDateTime(DateTime time)  // NOLINT(google-explicit-constructor): assigned like a plain time
      : SerializableDateTime(time, time != MinDateTime) {}
  SerializableDateTime(DateTime time, bool hasZ) : time_(time), hasZ_(hasZ) {}
  DateTime Time() const { return time_; }
  bool HasZ() const { return hasZ_; }

 private:
  DateTime time_ = MinDateTime;
  bool hasZ_ = false;
};

// With up to seven digits for the fraction of a second, and none for a whole one.
std::string ToText(const SerializableDateTime& time);
std::optional<SerializableDateTime> ParseDateTime(std::string_view text);  // nothing when it is no such text

// Starts from the stored time and writes every change back into it.
ReactiveProperty<DateTime> GetReactivePersistence(SerializableTimestamp& stored, IDisposer& owner);
ReactiveProperty<DateTime> GetReactivePersistence(SerializableDateTime& stored, IDisposer& owner);

}  // namespace foundation
