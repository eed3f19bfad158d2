#include "events/Types.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

namespace events {

const EventCitySettings& EventCityConfig::GetSettings(EventTheme theme) const {
  const auto found = std::ranges::find(Cities, theme, &EventCitySettings::Theme);
  if (found == Cities.end()) throw std::out_of_range(fmt::format("Could not find level config for EventTheme {}", static_cast<int>(theme)));
  return *found;
}

}  // namespace events
