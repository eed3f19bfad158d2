// Layers sort nodes for the renderer. A layer is known by its name; the first use makes it.
//
//   cloud.SetLayer(LayerNamed("Sky"));
#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

enum class Layer : std::uint8_t { Default = 0 };

// Throws std::length_error for the 33rd name.
Layer LayerNamed(std::string_view name);

}  // namespace engine
