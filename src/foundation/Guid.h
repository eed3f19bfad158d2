#pragma once

#include <optional>
#include <string>

namespace foundation {

// A new name that nobody else has, such as "0f8fad5b-d9cb-469f-a165-70867728950e". Not from the game's own chance: two players with the
// same --seed are still two.
std::string NewGuid();

// In the form above, whichever of the usual ones the text has: with or without hyphens, in brackets, or as {0x0f8fad5b,0xd9cb,…}.
std::optional<std::string> TryParseGuid(const std::string& input);

}  // namespace foundation
