#pragma once

#include <string>

namespace foundation {

// A new name that nobody else has, such as "0f8fad5b-d9cb-469f-a165-70867728950e". Not from the game's own chance: two players with the
// same --seed are still two.
std::string NewGuid();

}  // namespace foundation
