#pragma once

#include "foundation/Forward.h"

namespace rewards {

// For one level: the panel that shows rewards.
struct RewardFeedbackInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace rewards
