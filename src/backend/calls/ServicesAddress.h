// Where the services are. Clients put their paths behind the address, which is empty for those that the game brings along, and send
// the key along. Neither is ever written to the log.
#pragma once

#include <string>

namespace backend {

struct ServicesAddress {
  std::string Url;  // scheme and host, such as "https://services.example.com"
  std::string Key;
  bool IsOnThisDevice = true;  // reachable without any network
};

}  // namespace backend
