// What the player may write behind the program's name.
#pragma once

#include <cstdint>
#include <filesystem>
#include <glm/vec2.hpp>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/program/ServerAddress.h"
#include "foundation/Time.h"

namespace engine {

struct Options {
  std::filesystem::path Data;  // the desktop's own place when empty
  glm::ivec2 Size{0};          // chosen for the screen when 0
  std::string Language;        // the player's choice when empty
  bool Headless = false;
  std::optional<foundation::Ticks> Run;
  std::optional<std::uint64_t> Seed;
  std::filesystem::path Shot;
  std::optional<ServerAddress> Services;  // those that the game brings along when empty
  bool Help = false;
};

// An option is wrong. The text says which and why.
struct OptionError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

Options ReadOptions(const std::vector<std::string_view>& words);
std::string DescribeOptions();

}  // namespace engine
