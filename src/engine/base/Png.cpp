#include "engine/base/Png.h"

#include <zlib.h>

#include <stdexcept>

namespace engine {
namespace {

std::string Number(std::uint32_t value) {  // big-endian
  return {static_cast<char>(value >> 24), static_cast<char>(value >> 16), static_cast<char>(value >> 8), static_cast<char>(value)};
}

std::string Chunk(const std::string& name, const std::string& content) {
  const std::string body = name + content;
  const auto sum = crc32(0, reinterpret_cast<const Bytef*>(body.data()), static_cast<uInt>(body.size()));
  return Number(static_cast<std::uint32_t>(content.size())) + body + Number(static_cast<std::uint32_t>(sum));
}

}  // namespace

std::string EncodePng(int width, int height, const std::vector<std::uint8_t>& rgb) {
  const std::size_t row = static_cast<std::size_t>(width) * 3;
  if (width <= 0 || height <= 0 || rgb.size() != row * static_cast<std::size_t>(height))
    throw std::invalid_argument("The size of the picture doesn't match its pixels");

  // Stores each byte as the difference to the one above it, which compresses much better.
  std::string lines;
  lines.reserve(rgb.size() + static_cast<std::size_t>(height));
  for (std::size_t i = 0; i < rgb.size(); ++i) {
    if (i % row == 0) lines += '\2';
    lines += static_cast<char>(rgb[i] - (i < row ? 0 : rgb[i - row]));
  }
  uLongf size = compressBound(lines.size());
  std::string packed(size, '\0');
  if (compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(lines.data()), lines.size()) != Z_OK)
    throw std::runtime_error("Could not pack a picture");
  packed.resize(size);

  const std::string kind = {8, 2, 0, 0, 0};  // 8 bits each of red, green and blue
  return "\x89PNG\r\n\x1a\n" +
         Chunk("IHDR", Number(static_cast<std::uint32_t>(width)) + Number(static_cast<std::uint32_t>(height)) + kind) +
         Chunk("IDAT", packed) + Chunk("IEND", "");
}

}  // namespace engine
