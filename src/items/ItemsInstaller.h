#pragma once

#include "foundation/Forward.h"

namespace items {

// For the whole run: what there is to own.
struct GameItemDataInstaller {
  static void Install(foundation::Context& project);
};

// For one savegame: what its player owns.
struct GameItemCollectionInstaller {
  static void Install(foundation::Context& savegame);
};

// For one level: what happens when he is given something.
struct ItemsInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace items
