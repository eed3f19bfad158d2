// Settings of the game's clock, in assets/config.
#pragma once

#include <string_view>

#include "foundation/Fields.h"

namespace economy {

struct GameTimeConfig {
  static constexpr std::string_view File = "GameTimeConfig";
  float RealToGameTimeMultiplier;  // game seconds per real second
  FIELDS(RealToGameTimeMultiplier)
};

}  // namespace economy
