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
  constexpr std::string_view form = "+00:00";
  Ticks offset{0};
  if (text.size() > form.size()) {
    const std::string_view zone = text.substr(text.size() - form.size());
    if ((zone[0] == '+' || zone[0] == '-') && zone[3] == ':') {
      // The offset is written like a time of day.
      const auto ahead = ParseDateTime("0001-01-01T" + std::string(zone.substr(1)) + ":00");
      if (!ahead) return std::nullopt;
      offset = ahead->Time().time_since_epoch() * (zone[0] == '+' ? 1 : -1);
      text.remove_suffix(form.size());
    }
  }
  const auto time = ParseDateTime(text);
  if (!time) return std::nullopt;
  return time->Time() - offset;
}

DateTime ToLocalTime(DateTime time) {
  const auto seconds = static_cast<std::time_t>(floor<std::chrono::seconds>(time - UnixEpoch).count());
  std::tm local{};
  return ::localtime_r(&seconds, &local) ? time + std::chrono::seconds(local.tm_gmtoff) : time;
}

}  // namespace foundation
