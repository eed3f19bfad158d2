#include "backend/calendar/EventDto.h"

#include <stdexcept>

namespace backend {

void Validate(const EventDto& event) {
  if (event.GroupName.empty()) throw std::invalid_argument("Group Name is null/empty");
  if (event.Appearance.is_null()) throw std::invalid_argument("Appearance is null");
  if (event.StartAt.Time() < event.AnnouncedAt.Time()) throw std::invalid_argument("StartAt is before AnnouncedAt");
  if (event.EndAt.Time() <= event.StartAt.Time()) throw std::invalid_argument("EndAt is before or equal StartAt");
}

}  // namespace backend
