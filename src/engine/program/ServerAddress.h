// Where a server is, as somebody writes it on the command line: scheme and host, perhaps a port, nothing else.
#pragma once

#include <optional>
#include <string>

namespace engine {

struct ServerAddress {
  std::string Url;  // without a slash at its end
  bool IsOnThisDevice = false;
};

// Nothing if the text is no such address, or one without encryption to another device.
std::optional<ServerAddress> ReadServerAddress(const std::string& text);

}  // namespace engine
