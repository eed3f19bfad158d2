// How patient the calls to the services are.
#pragma once

#include <string_view>

#include "foundation/Time.h"

namespace backend {

struct RemoteAccessConfig {
  int MaxRetryCount = 0;
  int TimeoutSeconds = 0;
  int TimeUntilRetrySeconds = 0;
  static void Fields(auto& record, auto&& field) {
    field("MaxRetryCount", record.MaxRetryCount);
    field("TimeoutSeconds", record.TimeoutSeconds);
    field("TimeUntilRetrySeconds", record.TimeUntilRetrySeconds);
  }
};

// One for players, one for whoever works on the game.
struct DunmereConfig {
  static constexpr std::string_view File = "DunmereConfig";
  RemoteAccessConfig Production;
  RemoteAccessConfig Development;
  static void Fields(auto& record, auto&& field) {
    field("Production", record.Production);
    field("Development", record.Development);
  }
};

}  // namespace backend
