// Whether this device is connected to a network. It doesn't say whether a server can be reached.
#pragma once

namespace engine {

enum class NetworkReachability { NotReachable = 0, ReachableViaCarrierDataNetwork = 1, ReachableViaLocalAreaNetwork = 2 };

NetworkReachability FindReachability();

}  // namespace engine
