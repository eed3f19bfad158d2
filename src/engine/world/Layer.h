// Layers decide which nodes a camera draws and a ray hits. The first use of a name creates its layer.
//
//   station.SetLayer(LayerNamed("FireStation"));
//   camera.SetLayers(LayerMask::All().Without(LayerNamed("UI")));
#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

enum class Layer : std::uint8_t { Default = 0 };

// Throws std::length_error for the 33rd name.
Layer LayerNamed(std::string_view name);

class LayerMask {
 public:
  static LayerMask All() { return LayerMask(~0u); }
  static LayerMask Only(Layer layer) { return LayerMask(0).With(layer); }
  LayerMask With(Layer layer) const { return LayerMask(bits_ | 1u << static_cast<int>(layer)); }
  LayerMask Without(Layer layer) const { return LayerMask(bits_ & ~(1u << static_cast<int>(layer))); }
  bool Has(Layer layer) const { return bits_ >> static_cast<int>(layer) & 1; }
  bool operator==(const LayerMask&) const = default;

 private:
  explicit LayerMask(std::uint32_t bits) : bits_(bits) {}
  std::uint32_t bits_;
};

}  // namespace engine
