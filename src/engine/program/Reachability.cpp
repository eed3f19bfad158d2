#include "engine/program/Reachability.h"

#include <ifaddrs.h>
#include <net/if.h>

namespace engine {

NetworkReachability FindReachability() {
  ifaddrs* all = nullptr;
  if (::getifaddrs(&all) != 0) return NetworkReachability::NotReachable;
  bool found = false;
  for (const ifaddrs* each = all; each; each = each->ifa_next) {
    const bool hasAddress = each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
    const bool isUp = (each->ifa_flags & IFF_RUNNING) != 0 && (each->ifa_flags & IFF_LOOPBACK) == 0;
    found = found || (hasAddress && isUp);
  }
  ::freeifaddrs(all);
  return found ? NetworkReachability::ReachableViaLocalAreaNetwork : NetworkReachability::NotReachable;
}

}  // namespace engine
