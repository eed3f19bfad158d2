#pragma once

#include <string_view>

namespace foundation {

// Empty, or nothing but white space.
inline bool IsBlank(std::string_view text) { return text.find_first_not_of(" \t\r\n") == text.npos; }

}  // namespace foundation
