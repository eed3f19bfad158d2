// Makes savegames: that of a new player, and that of a stored one.
#pragma once

#include <string>

#include "savegame/JsonText.h"
#include "savegame/Types.h"

namespace savegame {

// What a new savegame takes from the world around it.
struct SavegameOrigin {
  std::string Id;  // a GUID
  foundation::DateTime Now;
  std::string ClientVersion;
  std::string ClientBuild;
};

Savegame CreateNewSavegame(const SavegameOrigin& origin);

// From the JSON of the current version. What it lacks is taken from a new savegame, so no section is ever missing.
// Throws RecordError for anything that no record has, and for JSON without any data, which would pass for a new player's.
Savegame CreateSavegame(const Json& json, const SavegameOrigin& origin);

Json ToJson(const Savegame& savegame);

}  // namespace savegame
