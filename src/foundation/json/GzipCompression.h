// Text as the payload of a savegame file: Base64 of the text's length in bytes (int32, little-endian) and its gzip stream.
#pragma once

#include <string>
#include <string_view>

namespace foundation {

constexpr int MaxPayloadBytes = 64 << 20;  // a savegame is some hundred kilobytes; more is a damaged or forged length

// Empty text gives empty text, both ways.
std::string Compress(std::string_view text);
std::string Decompress(std::string_view payload);  // throws std::invalid_argument if Compress can't have made the payload

}  // namespace foundation
