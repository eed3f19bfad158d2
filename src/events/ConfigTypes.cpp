#include "events/ConfigTypes.h"

#include "foundation/Find.h"

namespace events {

const BadgeSettings& BadgesConfig::GetBadgeSettings(BadgeType badge) const {
  return foundation::FindOrThrow(BadgeSettings, badge, &events::BadgeSettings::Badge, "{1} has no settings for {0}", File);
}

}  // namespace events
