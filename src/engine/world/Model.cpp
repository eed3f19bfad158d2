#include "engine/world/Model.h"

#include <algorithm>

namespace engine {
namespace {

Color Mix(Color from, Color to, float share) {
  to.A = from.A;
  return Blend(from, to, share);
}

}  // namespace

Material Material::Over(const Material& original, const Material& override) {
  Material seen = override;
  Color color = override.Tint.value_or(original.Tint.value_or(Color{}));
  if (override.Grayscale > 0) {
    const auto gray = static_cast<std::uint8_t>(color.R * 0.3f + color.G * 0.59f + color.B * 0.11f);
    color = Mix(color, {gray, gray, gray}, std::min(override.Grayscale, 1.f));
  }
  if (override.GlowTint && override.Glow > 0) color = Mix(color, *override.GlowTint, std::min(override.Glow, 1.f));
  seen.Tint = color;
  seen.Opacity = std::min(original.Opacity, override.Opacity);  // the water of an aquarium must not hide its fish
  return seen;
}

void Model::Add(engine::Shape shape, const glm::mat4& place, float rounding, const Material& material) {
  auto slot = std::find(Slots.begin(), Slots.end(), &material);
  if (slot == Slots.end()) slot = Slots.insert(Slots.end(), &material);
  Parts.push_back({shape, static_cast<std::uint8_t>(slot - Slots.begin()), rounding, place});
  Box.Encapsulate(Bounds{{0, 0, 0}, {2, 2, 2}}.Transformed(place));
}

}  // namespace engine
