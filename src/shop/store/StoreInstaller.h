#pragma once

#include "foundation/Forward.h"

namespace shop {

// For the whole run: the phone's store.
struct StoreInstaller {
  static void Install(foundation::Context& project);
};

// For one level: purchases in a city.
struct LevelStoreInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace shop
