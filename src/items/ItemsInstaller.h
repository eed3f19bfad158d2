#pragma once

#include "foundation/Forward.h"

namespace items {

// For the whole run: the table of items.
struct GameItemDataInstaller {
  static void Install(foundation::Context& project);
};

// For one savegame: the items that its player owns.
struct GameItemCollectionInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: the processors that give items to the player.
struct ItemsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace items
