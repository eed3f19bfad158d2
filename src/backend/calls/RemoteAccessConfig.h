// How patient the calls to the services are.
#pragma once

#include <string_view>

#include "backend/CallInterfaces.h"
#include "foundation/Fields.h"

namespace backend {

// One for players, one for whoever works on the game.
struct DunmereConfig {
  static constexpr std::string_view File = "DunmereConfig";
  RemoteAccessConfig Production;
  RemoteAccessConfig Development;
  FIELDS(Production, Development)
};

}  // namespace backend
