#pragma once

#include "foundation/Forward.h"

namespace shop {

// For the whole run: the store of the phone.
struct StoreInstaller {
  static void Install(foundation::Context& project);
};

// For one level: what can be bought there.
struct LevelStoreInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace shop
