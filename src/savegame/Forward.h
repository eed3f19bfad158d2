// The types of this folder that other headers only refer to.
#pragma once

namespace savegame {

class CheatSavegamesView;
struct SavegameData;

}  // namespace savegame
