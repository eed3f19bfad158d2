// Finds out whether the game on this device and its cloud copy conflict, so that the player has to choose one.
#pragma once

#include <string>
#include <vector>

#include "foundation/json/JsonText.h"
#include "savegame/cloud/SavegameMetaData.h"

namespace savegame {

struct CloudSaveConflict {
  std::string ConflictId;
  foundation::Json Context;  // both sides, for analytics
};

// Empty if the copy doesn't exist or can't be read.
std::vector<CloudSaveConflict> GetConflicts(const SavegameMetaDataModel& local, const SavegameMetaDataModel& remote);

}  // namespace savegame
