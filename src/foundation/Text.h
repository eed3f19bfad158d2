#pragma once

#include <string>
#include <string_view>

namespace foundation {

// Empty, or nothing but white space.
inline bool IsBlank(std::string_view text) { return text.find_first_not_of(" \t\r\n") == text.npos; }

// A whole address with its scheme, such as "https://…" or "mailto:…".
bool IsUrl(std::string_view url);

// Accents included.
std::string ToUpper(std::string text);
std::string FirstCharToLower(std::string input);
std::string FirstCharToUpper(std::string input);

}  // namespace foundation
