#include "backend/clock/HttpDate.h"

#include <curl/curl.h>
#include <fmt/chrono.h>

namespace backend {

using std::chrono::seconds;

std::string ToHttpDate(foundation::DateTime time) {
  const auto sinceEpoch = std::chrono::floor<seconds>(time - foundation::UnixEpoch);
  return fmt::format("{:%a, %d %b %Y %H:%M:%S} GMT", fmt::gmtime(static_cast<std::time_t>(sinceEpoch.count())));
}

std::optional<foundation::DateTime> ParseHttpDate(const std::string& text) {
  const std::time_t time = ::curl_getdate(text.c_str(), nullptr);
  if (time < 0) return std::nullopt;
  return foundation::UnixEpoch + seconds(time);
}

}  // namespace backend
