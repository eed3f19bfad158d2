// Points in time as servers write them, and as the clock on the player's wall shows them.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "foundation/Time.h"

namespace foundation {

// "2026-01-03T08:00:00.0000000Z"
std::string ToRoundTripText(DateTime time);
// Also understands a time of another zone, "2026-01-03T10:00:00+02:00".
std::optional<DateTime> ParseInstant(std::string_view text);

DateTime ToLocalTime(DateTime time);

}  // namespace foundation
