// An event in the calendar's format. Its group defines the appearance.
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

// Throws std::invalid_argument with the reason if the event is invalid.
void Validate(const EventDto& event);

}  // namespace backend
