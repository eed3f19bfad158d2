// A server's address from the command line: scheme and host, perhaps a port, nothing else.
#pragma once

#include <optional>
#include <string>

namespace engine {

struct ServerAddress {
  std::string Url;  // without a slash at its end
  bool IsOnThisDevice = false;
};

// Empty if the text isn't such an address, or if it is an unencrypted one on another device.
std::optional<ServerAddress> ReadServerAddress(const std::string& text);

}  // namespace engine
