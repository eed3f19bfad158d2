#include "engine/program/HttpClient.h"

#include <fmt/format.h>

#include <algorithm>

namespace engine {

std::string_view HttpResponse::Header(std::string_view name) const {
  const auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + ('a' - 'A')) : c; };
  const auto found = std::ranges::find_if(Headers, [&](const auto& header) {
    return std::ranges::equal(header.first, name, [&](char a, char b) { return lower(a) == lower(b); });
  });
  return found == Headers.end() ? std::string_view() : found->second;
}

std::string DescribeStatus(int status) {
  return HttpResponse{.Status = status}.IsOk() ? "" : fmt::format("the server answered {}", status);
}

std::string PercentEncode(std::string_view text) {
  constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.~";
  std::string encoded;
  for (const char c : text) {
    if (plain.find(c) != plain.npos)
      encoded += c;
    else
      encoded += fmt::format("%{:02X}", static_cast<unsigned char>(c));
  }
  return encoded;
}

}  // namespace engine
