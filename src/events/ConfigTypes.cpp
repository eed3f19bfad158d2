#include "events/ConfigTypes.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "foundation/EnumNames.h"

namespace events {

const BadgeSettings& BadgesConfig::GetBadgeSettings(BadgeType badge) const {
  const auto found = std::ranges::find(BadgeSettings, badge, &events::BadgeSettings::Badge);
  if (found == BadgeSettings.end()) throw std::out_of_range(fmt::format("{} has no settings for {}", File, foundation::EnumName(badge)));
  return *found;
}

}  // namespace events
