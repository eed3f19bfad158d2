#include "engine/base/Ease.h"

#include <array>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

constexpr float Pi = std::numbers::pi_v<float>;

float Bounced(float t) {  // a ball that hits the ground at 1 and comes to rest there
  constexpr float height = 7.5625f, length = 2.75f;
  if (t < 1 / length) return height * t * t;
  if (t < 2 / length) return height * (t - 1.5f / length) * (t - 1.5f / length) + 0.75f;
  if (t < 2.5f / length) return height * (t - 2.25f / length) * (t - 2.25f / length) + 0.9375f;
  return height * (t - 2.625f / length) * (t - 2.625f / length) + 0.984375f;
}

// The In form of each shape, in the order of the enumeration.
constexpr std::array<float (*)(float t), 10> shapes = {{
    [](float t) { return 1 - std::cos(t * Pi / 2); },
    [](float t) { return t * t; },
    [](float t) { return t * t * t; },
    [](float t) { return t * t * t * t; },
    [](float t) { return t * t * t * t * t; },
    [](float t) { return t <= 0 ? 0 : std::exp2(10 * (t - 1)); },
    [](float t) { return 1 - std::sqrt(1 - t * t); },
    [](float t) { return t <= 0 || t >= 1 ? t : -std::exp2(10 * (t - 1)) * std::sin((t * 10 - 10.75f) * Pi * 2 / 3); },
    [](float t) { return t * t * (2.70158f * t - 1.70158f); },
    [](float t) { return 1 - Bounced(1 - t); },
}};

}  // namespace

float Apply(Ease ease, float t) {
  if (ease == Ease::Linear) return t;
  if (ease == Ease::Punch) return std::sin(3 * Pi * t) * (1 - t);
  const int number = static_cast<int>(ease) - 1;
  const auto in = shapes.at(static_cast<std::size_t>(number / 3));
  switch (number % 3) {
    case 0:
      return in(t);
    case 1:
      return 1 - in(1 - t);
    default:
      return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
  }
}

}  // namespace engine
