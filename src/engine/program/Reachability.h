// Whether this device has a network at all. It says nothing about any server.
#pragma once

namespace engine {

enum class NetworkReachability { NotReachable = 0, ReachableViaCarrierDataNetwork = 1, ReachableViaLocalAreaNetwork = 2 };

NetworkReachability FindReachability();

}  // namespace engine
