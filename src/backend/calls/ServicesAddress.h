// Address and key of the services. The address is empty for the built-in services. Clients append their paths to the address and send the
// key. Neither is ever logged.
#pragma once

#include <string>

namespace backend {

struct ServicesAddress {
  std::string Url;  // scheme and host, such as "https://services.example.com"
  std::string Key;
  bool IsOnThisDevice = true;  // reachable without any network
};

}  // namespace backend
