// Rectangles and colours for everything that is drawn.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <glm/vec2.hpp>

namespace engine {

// y points down, as on the screen.
struct Rect {
  float X = 0, Y = 0, Width = 0, Height = 0;

  float Right() const { return X + Width; }
  float Bottom() const { return Y + Height; }
  glm::vec2 Centre() const { return {X + Width / 2, Y + Height / 2}; }
  bool Contains(glm::vec2 point) const { return point.x >= X && point.y >= Y && point.x < Right() && point.y < Bottom(); }
  bool Overlaps(const Rect& other) const { return X < other.Right() && other.X < Right() && Y < other.Bottom() && other.Y < Bottom(); }
  Rect Inset(float by) const { return {X + by, Y + by, Width - 2 * by, Height - 2 * by}; }
  Rect Intersect(const Rect& other) const {
    const float x = std::max(X, other.X), y = std::max(Y, other.Y);
    return {x, y, std::max(0.f, std::min(Right(), other.Right()) - x), std::max(0.f, std::min(Bottom(), other.Bottom()) - y)};
  }
  bool operator==(const Rect&) const = default;
};

struct Color {
  std::uint8_t R = 255, G = 255, B = 255, A = 255;

  static constexpr Color Hex(std::uint32_t rgb, std::uint8_t alpha = 255) {
    return {static_cast<std::uint8_t>(rgb >> 16), static_cast<std::uint8_t>(rgb >> 8), static_cast<std::uint8_t>(rgb), alpha};
  }
  Color WithAlpha(float alpha) const { return {R, G, B, static_cast<std::uint8_t>(std::lround(static_cast<float>(A) * alpha))}; }
  bool operator==(const Color&) const = default;
};

// Returns `from` at 0 and `to` at 1, and continues beyond them until a channel reaches 0 or 255.
inline Color Blend(Color from, Color to, float t) {
  const auto mix = [t](std::uint8_t a, std::uint8_t b) {
    return static_cast<std::uint8_t>(std::clamp(std::lround(static_cast<float>(a) + static_cast<float>(b - a) * t), 0l, 255l));
  };
  return {mix(from.R, to.R), mix(from.G, to.G), mix(from.B, to.B), mix(from.A, to.A)};
}

}  // namespace engine
