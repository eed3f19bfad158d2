#include "engine/program/ServerAddress.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <memory>

namespace engine {

std::optional<ServerAddress> ReadServerAddress(const std::string& text) {
  const std::unique_ptr<CURLU, decltype(&::curl_url_cleanup)> url(::curl_url(), &::curl_url_cleanup);
  if (::curl_url_set(url.get(), CURLUPART_URL, text.c_str(), 0) != CURLUE_OK) return std::nullopt;
  const auto part = [&](CURLUPart which) {
    char* found = nullptr;
    if (::curl_url_get(url.get(), which, &found, 0) != CURLUE_OK) return std::string();
    const std::unique_ptr<char, decltype(&::curl_free)> owned(found, &::curl_free);
    return std::string(found);
  };
  for (const CURLUPart other : {CURLUPART_USER, CURLUPART_PASSWORD, CURLUPART_QUERY, CURLUPART_FRAGMENT})
    if (!part(other).empty()) return std::nullopt;
  if (part(CURLUPART_PATH) != "/") return std::nullopt;

  const std::string scheme = part(CURLUPART_SCHEME), host = part(CURLUPART_HOST), port = part(CURLUPART_PORT);
  const bool isOnThisDevice = host == "localhost" || host == "127.0.0.1" || host == "[::1]";
  if (scheme != "https" && !(scheme == "http" && isOnThisDevice)) return std::nullopt;
  return ServerAddress{fmt::format("{}://{}{}{}", scheme, host, port.empty() ? "" : ":", port), isOnThisDevice};
}

}  // namespace engine
