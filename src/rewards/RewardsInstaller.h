#pragma once

namespace foundation {
class Context;
}

namespace rewards {

// Likewise, what he sees of it.
struct RewardFeedbackInstaller {
  static void Install(foundation::Context& level);
};

}  // namespace rewards
