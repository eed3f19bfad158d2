#pragma once

#include "foundation/Forward.h"

namespace rewards {

// For one level: what the player sees of a reward.
struct RewardFeedbackInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace rewards
