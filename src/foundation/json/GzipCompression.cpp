#include "foundation/json/GzipCompression.h"

#include <fmt/format.h>
#include <zlib.h>

#include <cstdint>
#include <stdexcept>

#include "foundation/json/Base64.h"

namespace foundation {
namespace {

constexpr int GzipWindow = 15 + 16;  // the largest window, with gzip's header and checksum
constexpr int DefaultMemory = 8;
constexpr std::size_t LengthBytes = 4;
constexpr std::size_t BestRatio = 1032;  // deflate never packs more bytes into one

Bytef* Bytes(const char* text) { return reinterpret_cast<Bytef*>(const_cast<char*>(text)); }

}  // namespace

std::string Compress(std::string_view text) {
  if (text.empty()) return "";
  if (text.size() > MaxPayloadBytes) throw std::length_error("A savegame this large could not be read again");

  z_stream stream{};
  if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipWindow, DefaultMemory, Z_DEFAULT_STRATEGY) != Z_OK)
    throw std::bad_alloc();
  std::string packed(LengthBytes + deflateBound(&stream, text.size()), '\0');
  for (std::size_t i = 0; i < LengthBytes; ++i) packed[i] = static_cast<char>(text.size() >> (8 * i));
  stream.next_in = Bytes(text.data());
  stream.avail_in = static_cast<uInt>(text.size());
  stream.next_out = Bytes(packed.data()) + LengthBytes;
  stream.avail_out = static_cast<uInt>(packed.size() - LengthBytes);
  deflate(&stream, Z_FINISH);  // ends in one call, as the output has room for the worst case
  packed.resize(LengthBytes + stream.total_out);
  deflateEnd(&stream);
  return ToBase64(packed);
}

std::string Decompress(std::string_view payload) {
  if (payload.empty()) return "";
  const std::string packed = FromBase64(payload);
  if (packed.size() < LengthBytes) throw std::invalid_argument("The payload ends before its length");
  std::uint32_t length = 0;
  for (std::size_t i = 0; i < LengthBytes; ++i) length |= std::uint32_t{static_cast<unsigned char>(packed[i])} << (8 * i);
  if (length > MaxPayloadBytes || length > packed.size() * BestRatio)
    throw std::invalid_argument("The payload announces an impossible length");

  std::string text(length, '\0');
  z_stream stream{};
  stream.next_in = Bytes(packed.data()) + LengthBytes;
  stream.avail_in = static_cast<uInt>(packed.size() - LengthBytes);
  stream.next_out = Bytes(text.data());
  stream.avail_out = length;
  if (inflateInit2(&stream, GzipWindow) != Z_OK) throw std::bad_alloc();
  const int result = inflate(&stream, Z_FINISH);
  inflateEnd(&stream);
  if (result != Z_STREAM_END || stream.total_out != length) {
    throw std::invalid_argument(fmt::format("The payload is damaged after {} of {} bytes", stream.total_out, length));
  }
  return text;
}

}  // namespace foundation
