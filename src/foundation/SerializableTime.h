// Points in time as savegames keep them: some sections count ticks, others write a text.
// Both take a DateTime: record.ConstructionStarted = clock.UtcNow();
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "foundation/Time.h"

namespace foundation {

// {"Serialized": ticks}. A new one holds the earliest moment.
struct SerializableTimestamp {
  DateTime Time = MinDateTime;

  SerializableTimestamp() = default;
  SerializableTimestamp(DateTime time) : Time(time) {}
  static void Fields(auto& record, auto&& field) { field("Serialized", record.Time); }
};

// "2021-03-04T05:06:07Z", or the same without the Z. The time means the same; the Z is kept so that text stays as it was read.
struct SerializableDateTime {
  DateTime Time = MinDateTime;
  bool HasZ = false;

  SerializableDateTime() = default;
  // The earliest moment stands for "never", which is written without Z.
  SerializableDateTime(DateTime time) : SerializableDateTime(time, time != MinDateTime) {}
  SerializableDateTime(DateTime time, bool hasZ) : Time(time), HasZ(hasZ) {}
};

// With up to seven digits for the fraction of a second, and none for a whole one.
std::string ToText(const SerializableDateTime& time);
std::optional<SerializableDateTime> ParseDateTime(std::string_view text);  // nothing when it is no such text

}  // namespace foundation
