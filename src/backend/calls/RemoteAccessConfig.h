// Time-outs and retries of the calls to the services.
#pragma once

#include <string_view>

#include "backend/CallInterfaces.h"
#include "foundation/Fields.h"

namespace backend {

// Production is for players, Development for developers.
struct DunmereConfig {
  static constexpr std::string_view File = "DunmereConfig";
  RemoteAccessConfig Production;
  RemoteAccessConfig Development;
  FIELDS(Production, Development)
};

}  // namespace backend
