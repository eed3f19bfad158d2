// An event as the calendar writes it. What it looks like is up to its group.
#pragma once

#include <string>

#include "foundation/SerializableTime.h"
#include "foundation/json/JsonText.h"

namespace backend {

struct EventDto {
  std::string GroupName;
  foundation::SerializableDateTime AnnouncedAt, StartAt, EndAt;
  foundation::Json Appearance;
  static constexpr bool IgnoresOthers = true;
  static void Fields(auto& record, auto&& field) {
    field("groupName", record.GroupName);
    field("announcedAt", record.AnnouncedAt);
    field("startAt", record.StartAt);
    field("endAt", record.EndAt);
    field("appearance", record.Appearance);
  }
};

struct EventFullDto {
  std::string ServerId;
  int Version = 0;
  EventDto Event;
};

// Throws, and says why, when the event makes no sense.
void Validate(const EventDto& event);

}  // namespace backend
