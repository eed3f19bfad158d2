#pragma once

#include "foundation/Forward.h"

namespace shop {

// For the project's context: the phone's store.
struct StoreInstaller {
  static void Install(foundation::Context& project);
};

// For a level's context: purchases in a city.
struct LevelStoreInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace shop
