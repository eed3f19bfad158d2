// Bytes as text, in the standard alphabet with padding and without line breaks.
#pragma once

#include <string>
#include <string_view>

namespace foundation {

std::string ToBase64(std::string_view bytes);
std::string FromBase64(std::string_view text);  // throws std::invalid_argument

}  // namespace foundation
