#include "foundation/json/Base64.h"

#include <array>
#include <cstdint>
#include <stdexcept>

namespace foundation {
namespace {

constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

constexpr std::uint32_t NoDigit = 1u << 31;

constexpr std::array<std::uint32_t, 256> Digits = [] {
  std::array<std::uint32_t, 256> digits{};
  digits.fill(NoDigit);
  for (std::uint32_t i = 0; i < 64; ++i) digits[static_cast<unsigned char>(Alphabet[i])] = i;
  return digits;
}();

std::uint32_t Byte(char c) { return static_cast<unsigned char>(c); }
std::uint32_t Digit(char c) { return Digits[static_cast<unsigned char>(c)]; }

}  // namespace

std::string ToBase64(std::string_view bytes) {
  std::string text;
  text.reserve((bytes.size() + 2) / 3 * 4);
  const auto put = [&](std::uint32_t group, int digits) {
    for (int i = 0; i < digits; ++i) text += Alphabet[group >> (18 - 6 * i) & 63];
  };
  std::size_t at = 0;
  for (; at + 3 <= bytes.size(); at += 3) put(Byte(bytes[at]) << 16 | Byte(bytes[at + 1]) << 8 | Byte(bytes[at + 2]), 4);
  if (bytes.size() - at == 1) {
    put(Byte(bytes[at]) << 16, 2);
    text += "==";
  } else if (bytes.size() - at == 2) {
    put(Byte(bytes[at]) << 16 | Byte(bytes[at + 1]) << 8, 3);
    text += '=';
  }
  return text;
}

std::string FromBase64(std::string_view text) {
  const int padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
  if (text.size() % 4 != 0) throw std::invalid_argument("The length of a Base64 text must be a multiple of 4");
  std::string bytes(text.size() / 4 * 3, '\0');
  std::uint32_t wrong = 0;
  for (std::size_t at = 0, out = 0; at < text.size(); at += 4, out += 3) {
    const bool last = at + 4 == text.size();
    const std::uint32_t third = last && padding == 2 ? 0 : Digit(text[at + 2]);
    const std::uint32_t fourth = last && padding > 0 ? 0 : Digit(text[at + 3]);
    const std::uint32_t group = Digit(text[at]) << 18 | Digit(text[at + 1]) << 12 | third << 6 | fourth;
    wrong |= Digit(text[at]) | Digit(text[at + 1]) | third | fourth;
    bytes[out] = static_cast<char>(group >> 16);
    bytes[out + 1] = static_cast<char>(group >> 8);
    bytes[out + 2] = static_cast<char>(group);
  }
  if (wrong & NoDigit) throw std::invalid_argument("Not a Base64 text");
  bytes.resize(bytes.size() - static_cast<std::size_t>(padding));
  return bytes;
}

}  // namespace foundation
