// Several colours across a box, for the glow behind a prize or the shine of a metal badge.
#pragma once

#include <glm/vec2.hpp>
#include <vector>

#include "engine/base/Geometry.h"

namespace engine {

enum class GradientShape { Across, Down, Falling, Rising, Radial, Diamond };  // Falling and Rising: diagonals from the left
enum class GradientMix { Override, Add, Multiply };                           // with the box's own fill

struct Gradient {
  struct Stop {
    engine::Color Color;
    float At;  // 0 is one end or the middle, 1 the other end or the edge
    bool operator==(const Stop&) const = default;
  };

  GradientShape Shape = GradientShape::Down;
  GradientMix Mix = GradientMix::Override;
  std::vector<Stop> Stops;  // ordered by At; empty: no gradient
  float Offset = 0;         // -1 to 1, in sizes of the box
  float Zoom = 1;           // 0.1 to 10: at 2 the box shows the middle half
  bool operator==(const Gradient&) const = default;

  // Mixes the gradient's colour at `place` with the colour below. `place` is in shares of the box, from its upper left corner.
  Color Over(Color below, glm::vec2 place) const;
  // Where to cut the box into pieces, as shares of its width and height. Within a piece, the graphics card blends the corners' colours.
  std::vector<float> CutsAcross() const { return Cuts(GradientShape::Across, GradientShape::Down); }
  std::vector<float> CutsDown() const { return Cuts(GradientShape::Down, GradientShape::Across); }

 private:
  float ValueAt(glm::vec2 place) const;
  Color ColorAt(float value) const;
  std::vector<float> Cuts(GradientShape along, GradientShape other) const;
};

}  // namespace engine
