// Factories that check the calendar's entries and turn them into the appearances of event cities and seasons.
#pragma once

#include "backend/Interfaces.h"
#include "events/CalendarTypes.h"
#include "foundation/Context.h"

namespace events {

class EventCityAppearanceFactory final
    : public foundation::Implements<backend::IAppearanceFactory<EventCityAppearanceDto, EventCityAppearance>> {
 public:
  foundation::Promise<EventCityAppearance> TryCreate(const EventCityAppearanceDto& dto) override;
};

class SeasonPassAppearanceFactory final
    : public foundation::Implements<backend::IAppearanceFactory<SeasonPassAppearanceDto, SeasonPassAppearance>> {
 public:
  foundation::Promise<SeasonPassAppearance> TryCreate(const SeasonPassAppearanceDto& dto) override;
};

}  // namespace events
