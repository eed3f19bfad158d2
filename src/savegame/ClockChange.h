// A device's clock may be wrong for days and right again later. The game can't tell a clock that has fallen behind from one that was ahead
// until now, so the player must not lose by either:
//
// - A date that has begun, but lies in the future by the new clock, moves back.
// - The savegame remembers how far the clock went back. Once the clock has been corrected, the player wasn't really away for that long:
//   boosts and events continue, and the game doesn't begin a new day.
//
// An error smaller than the absence looks like part of the absence. Then a boost loses some hours.
#pragma once

#include "foundation/Time.h"

namespace savegame {

struct SavegameData;

// The time of the last save as the device's clock showed it.
foundation::DateTime LastSave(const SavegameData& savegame);
// Corrects all dates that run on while the game is closed if the clock, which now shows this time, has been changed.
void FollowClock(SavegameData& savegame, foundation::DateTime now);

}  // namespace savegame
