// Points in time in the text form of servers, and in the player's time zone.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "foundation/Time.h"

namespace foundation {

// "2026-01-03T08:00:00.0000000Z"
std::string ToRoundTripText(DateTime time);
// Also reads times of other zones, such as "2026-01-03T10:00:00+02:00".
std::optional<DateTime> ParseInstant(std::string_view text);

DateTime ToLocalTime(DateTime time);

}  // namespace foundation
