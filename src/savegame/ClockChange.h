// A device's clock may be wrong for some days and right again later. The game can't tell a clock that has fallen behind from one that was
// ahead until now, so the player must not lose by either:
//
// - A date that is still to come by the new clock, though it has begun, moves back.
// - The savegame remembers how far the clock has gone back. When the clock has made up for that, the player wasn't really away for so
//   long: boosts and events go on, and it is still the same day.
//
// A clock that is wrong by less than an absence looks like a part of that absence. Then a boost loses some hours.
#pragma once

#include "foundation/Time.h"

namespace savegame {

struct SavegameData;

// By the clock of that time.
foundation::DateTime LastSave(const SavegameData& savegame);
// Brings the dates of what goes on while the game is closed into line with a clock that says this.
void FollowClock(SavegameData& savegame, foundation::DateTime now);

}  // namespace savegame
