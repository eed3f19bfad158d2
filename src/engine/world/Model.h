// The look of a node: solids with softly rounded edges, each with a material. All copies share one model. Designers write models in
// assets/models; Models.h reads them.
#pragma once

#include <cstdint>
#include <glm/mat4x4.hpp>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Bounds.h"
#include "engine/base/Geometry.h"

namespace engine {

// The look of a surface. Changing a material changes every node that has it as an override.
struct Material {
  std::string Name;
  std::optional<Color> Tint;      // empty: the node keeps its own colour
  float Opacity = 1;              // below 1 is see-through
  float Glow = 0;                 // 0 is lit by the sun, 1 shines by itself
  std::optional<Color> GlowTint;  // the colour that a glowing surface turns to
  float Grayscale = 0;            // 1 is without colour

  // The material that is visible when the override lies over the original.
  static Material Over(const Material& original, const Material& override);
};

enum class Shape : std::uint8_t { Box, Ball, Cylinder, Cone };

struct ModelPart {
  engine::Shape Shape = Shape::Box;
  std::uint8_t Slot = 0;   // which of the model's materials
  float Rounding = 0.04f;  // radius of the edges
  glm::mat4 Place{1};      // transform of a shape that reaches from -1 to 1
};

struct Model {
  std::string Name;
  std::vector<ModelPart> Parts;
  std::vector<const Material*> Slots;  // the materials, in the order of the parts that first use them
  Bounds Box;

  void Add(engine::Shape shape, const glm::mat4& place, float rounding, const Material& material);
};

}  // namespace engine
