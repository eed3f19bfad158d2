#include "foundation/Instant.h"

#include <ctime>

#include "foundation/SerializableTime.h"

namespace foundation {

std::string ToRoundTripText(DateTime time) {
  constexpr std::size_t withoutFraction = 19, whole = 27;
  std::string text = ToText(SerializableDateTime(time, false));
  if (text.size() == withoutFraction) text += '.';
  text.resize(whole, '0');
  return text + 'Z';
}

std::optional<DateTime> ParseInstant(std::string_view text) {
  const auto time = ParseDateTime(text);
  return time ? std::optional(time->Time()) : std::nullopt;
}

DateTime ToLocalTime(DateTime time) {
  const auto seconds = static_cast<std::time_t>(floor<std::chrono::seconds>(time - UnixEpoch).count());
  std::tm local{};
  return ::localtime_r(&seconds, &local) ? time + std::chrono::seconds(local.tm_gmtoff) : time;
}

}  // namespace foundation
