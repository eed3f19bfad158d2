// Whether the game on this device and its copy in the cloud go on from each other, or the player has to choose one.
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

// Empty when the copy doesn't exist or can't be read.
std::vector<CloudSaveConflict> GetConflicts(const SavegameMetaDataModel& local, const SavegameMetaDataModel& remote);

}  // namespace savegame
