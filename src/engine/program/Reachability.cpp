#include "engine/program/Reachability.h"

#include <ifaddrs.h>
#include <net/if.h>

#include <algorithm>
#include <fstream>
#include <string>

namespace engine {
namespace {

bool IsOfCarrier(const std::string& network) {
  std::ifstream facts("/sys/class/net/" + network + "/uevent");
  for (std::string line; std::getline(facts, line);)
    if (line == "DEVTYPE=wwan") return true;
  return false;
}

}  // namespace

NetworkReachability FindReachability() {
  ifaddrs* all = nullptr;
  if (::getifaddrs(&all) != 0) return NetworkReachability::NotReachable;
  auto found = NetworkReachability::NotReachable;
  for (const ifaddrs* each = all; each; each = each->ifa_next) {
    const bool hasAddress = each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
    const bool isUp = (each->ifa_flags & IFF_RUNNING) != 0 && (each->ifa_flags & IFF_LOOPBACK) == 0;
    if (!hasAddress || !isUp) continue;
    found = std::max(found, IsOfCarrier(each->ifa_name) ? NetworkReachability::ReachableViaCarrierDataNetwork
                                                        : NetworkReachability::ReachableViaLocalAreaNetwork);
  }
  ::freeifaddrs(all);
  return found;
}

}  // namespace engine
