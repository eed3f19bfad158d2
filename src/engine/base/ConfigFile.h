// Reads the designers' settings: LoadConfig<station::StatsConfig>(folder) reads StatsConfig.json in that folder.
#pragma once

#include <fmt/format.h>

#include <stdexcept>

#include "engine/base/Files.h"
#include "foundation/Config.h"

namespace engine {

template <typename Config>
Config LoadConfig(const std::filesystem::path& folder) {
  const std::string file = fmt::format("{}.json", Config::File);
  const std::optional<std::string> text = ReadFile(folder / file);
  if (!text) throw std::runtime_error(fmt::format("{} is missing", file));
  return foundation::ReadConfig<Config>(*text, file);
}

}  // namespace engine
