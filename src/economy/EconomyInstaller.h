#pragma once

#include "foundation/Forward.h"

namespace economy {

// For one savegame, after its records are bound: the cash of all cities.
struct CurrencyInstaller {
  static void Install(foundation::Context& savegame);
};

// From one reload to the next: the game's clock.
struct GameTimeInstaller {
  static void Install(foundation::Context& game);
};

}  // namespace economy
