// Encodes pictures as PNG files.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// Rows from top to bottom, three bytes for each pixel: red, green, blue.
std::string EncodePng(int width, int height, const std::vector<std::uint8_t>& rgb);

}  // namespace engine
