// A device's clock may be wrong for some days and right again later. Nobody can tell a clock that has fallen behind from one that was
// ahead until now, so nobody shall lose by either:
//
// - What would still be to come has begun by the clock of before, and is dated back.
// - The savegame remembers how far the clock has gone back. Once it has caught up, nobody was away for so long: what has been running
//   goes on, and this is still the same day.
#pragma once

#include "foundation/Time.h"

namespace savegame {

struct SavegameData;

// By the clock of that time.
foundation::DateTime LastSave(const SavegameData& savegame);
// Brings the dates of what goes on while the game is closed into line with a clock that says this.
void FollowClock(SavegameData& savegame, foundation::DateTime now);

}  // namespace savegame
