// Models as the graphics card gets them: lists of solids, each an instance of one of a few meshes. Needs no window.
#pragma once

#include <array>
#include <cstdint>
#include <glm/mat4x4.hpp>
#include <glm/vec4.hpp>
#include <vector>

#include "engine/world/Model.h"

namespace engine {

class SceneNode;

struct Solid {
  glm::vec4 Rows[3];       // transform of the mesh, which reaches from -1 to 1
  Color Paint;             // alpha is the glow or, for see-through solids, the opacity
  float Rounding = 0.04f;  // the shader rounds the edges
};

// Large round solids get finer meshes.
enum class SolidMesh : std::uint8_t { Box, RoundBox, Ball, FineBall, Cylinder, FineCylinder, Cone, Slab };
constexpr std::size_t SolidMeshCount = 8;
constexpr auto SlabIndex = static_cast<std::size_t>(SolidMesh::Slab);  // slabs have a shader of their own

struct SolidCorner {
  std::int8_t Place[3];  // 127 is 1
  std::int8_t Kind;      // how the shader finds the normal: 0 box, 1 ball, 2 cylinder, 3 cone
  std::int8_t Cut[4];    // direction in which the corner moves for a rounded edge; for a slab, the normal
};
struct SolidGeometry {
  std::vector<SolidCorner> Corners;
  std::vector<std::uint32_t> Indices;
};
const SolidGeometry& GeometryOf(SolidMesh mesh);

struct SolidList {
  std::array<std::vector<Solid>, SolidMeshCount> Of;

  void Add(Shape shape, const glm::mat4& place, float rounding, const Material& look);
  void Clear();
};

// The solids of some nodes and effects, with the see-through ones apart.
struct SolidPicture {
  SolidList Opaque, SeeThrough;

  void Add(const SceneNode& node);
  void Add(Shape shape, const glm::mat4& place, float rounding, const Material& look);
  void Clear();
};

}  // namespace engine
