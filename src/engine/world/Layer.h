// Layers tell the renderer how to draw a node. The first use of a name creates its layer.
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
