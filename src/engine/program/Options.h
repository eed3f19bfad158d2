// The options of the command line.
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
  std::filesystem::path Data;  // empty: the desktop's own folder for such data
  glm::ivec2 Size{0};          // 0: chosen for the screen
  std::string Language;        // empty: the player's choice
  bool Headless = false;
  std::optional<foundation::Ticks> Run;
  std::optional<std::uint64_t> Seed;  // only tests set it
  std::filesystem::path Shot;
  std::optional<ServerAddress> Services;  // empty: the built-in services
  bool Help = false;
};

// Thrown for a wrong option. The text says which one and why.
struct OptionError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

Options ReadOptions(const std::vector<std::string_view>& words);
std::string DescribeOptions();

}  // namespace engine
