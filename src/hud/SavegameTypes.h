// What the savegame keeps of the HUD. A change needs a migration: see savegame/Types.h.
#pragma once

#include <string>

#include "foundation/Dictionary.h"
#include "foundation/Fields.h"
#include "foundation/SerializableTime.h"

namespace hud {

struct HudSavegame {
  foundation::SerializableDateTime StatisticsLastSeenDate;
  FIELDS(StatisticsLastSeenDate)
};

struct WhatsNewSavegame {
  bool IsAppFreshInstalled = true;
  foundation::Dictionary<std::string, bool> SeenUpdates;
  FIELDS(IsAppFreshInstalled, SeenUpdates)
};

}  // namespace hud
