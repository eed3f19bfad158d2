// Rewarded videos, and the question about personalised ads. The numbers are stored in savegames: never change one.
#pragma once

#include <map>
#include <string>

namespace platform {

enum class RewardedVideoPlacement { AdBoost = 0, DoubleIdleCash = 1, InstantCash = 2, SkipAreaExpansion = 3 };

enum class RewardedVideoState { Unavailable = 0, Ready = 1, Started = 2 };
enum class RewardedVideoResult { Finished = 0, Failed = 1 };
enum class AppTrackingAuthorizationStatus { Error = -1, NotDetermined = 0, Restricted = 1, Denied = 2, Authorized = 3, NotIos14 = 4 };

using AdContext = std::map<std::string, double>;  // the state of the game when a video is watched

}  // namespace platform
