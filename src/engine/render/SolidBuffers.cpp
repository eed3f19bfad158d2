#include "engine/render/SolidBuffers.h"

#include <algorithm>
#include <cstddef>
#include <utility>

namespace engine {
namespace {

struct BatchCorner {
  SolidCorner Corner;
  engine::Solid Solid;
};

void CornerAttributes(std::size_t stride) {
  GlAttribute(0, 4, GL_BYTE, stride, offsetof(SolidCorner, Place));
  GlAttribute(1, 4, GL_BYTE, stride, offsetof(SolidCorner, Cut));
}

void SolidAttributes(std::size_t stride, std::size_t offset, GLuint divisor) {
  for (GLuint row = 0; row < 3; ++row) GlAttribute(2 + row, 4, GL_FLOAT, stride, offset + row * sizeof(glm::vec4), divisor);
  GlAttribute(5, 4, GL_UNSIGNED_BYTE, stride, offset + offsetof(Solid, Paint), divisor);
  GlAttribute(6, 1, GL_FLOAT, stride, offset + offsetof(Solid, Rounding), divisor);
}

// How far the solid reaches away from the camera.
float FarEnd(const Solid& solid, glm::vec3 toCamera) {
  const glm::vec4 depth = solid.Rows[0] * toCamera.x + solid.Rows[1] * toCamera.y + solid.Rows[2] * toCamera.z;
  return std::abs(depth.x) + std::abs(depth.y) + std::abs(depth.z) - depth.w;
}

}  // namespace

void SolidBatch::Fill(const SolidList& solids, glm::vec3 toCamera) {
  struct Entry {
    float Depth;
    SolidMesh Mesh;
    const engine::Solid* Solid;
  };
  std::vector<Entry> order;
  std::size_t cornerCount = 0, indexCount = 0;
  for (std::size_t mesh = 0; mesh < SolidMeshCount; ++mesh) {
    const auto kind = static_cast<SolidMesh>(mesh);
    for (const Solid& solid : solids.Of[mesh]) order.push_back({FarEnd(solid, toCamera), kind, &solid});
    cornerCount += solids.Of[mesh].size() * GeometryOf(kind).Corners.size();
    indexCount += solids.Of[mesh].size() * GeometryOf(kind).Indices.size();
  }
  const auto key = [](const Entry& entry) { return std::pair(entry.Mesh == SolidMesh::Slab, entry.Depth); };
  std::sort(order.begin(), order.end(), [&](const Entry& a, const Entry& b) { return key(a) < key(b); });

  std::vector<BatchCorner> corners;
  std::vector<std::uint32_t> indices;
  corners.reserve(cornerCount);
  indices.reserve(indexCount);
  for (const Entry& entry : order) {
    const SolidGeometry& geometry = GeometryOf(entry.Mesh);
    const auto first = static_cast<std::uint32_t>(corners.size());
    for (const std::uint32_t index : geometry.Indices) indices.push_back(first + index);
    for (const SolidCorner& corner : geometry.Corners) corners.push_back({corner, *entry.Solid});
  }
  slabs_ = static_cast<GLsizei>(solids.Of[SlabIndex].size() * GeometryOf(SolidMesh::Slab).Indices.size());
  round_ = static_cast<GLsizei>(indices.size()) - slabs_;
  array_.Bind();
  corners_.Fill(GL_ARRAY_BUFFER, corners);
  CornerAttributes(sizeof(BatchCorner));
  SolidAttributes(sizeof(BatchCorner), offsetof(BatchCorner, Solid), 0);
  indices_.Fill(GL_ELEMENT_ARRAY_BUFFER, indices);
}

void SolidBatch::Draw(GLsizei first, GLsizei count) const {
  if (count == 0) return;
  array_.Bind();
  glDrawElements(GL_TRIANGLES, count, GL_UNSIGNED_INT,
                 reinterpret_cast<const void*>(static_cast<std::size_t>(first) * sizeof(std::uint32_t)));
}

SolidStream::SolidStream() {
  for (std::size_t i = 0; i < SolidMeshCount; ++i) {
    Mesh& mesh = meshes_[i];
    const SolidGeometry& geometry = GeometryOf(static_cast<SolidMesh>(i));
    mesh.IndexCount = static_cast<GLsizei>(geometry.Indices.size());
    mesh.Array.Bind();
    mesh.Corners.Fill(GL_ARRAY_BUFFER, geometry.Corners);
    CornerAttributes(sizeof(SolidCorner));
    mesh.Indices.Fill(GL_ELEMENT_ARRAY_BUFFER, geometry.Indices);
    mesh.Solids.Bind(GL_ARRAY_BUFFER);
    SolidAttributes(sizeof(Solid), 0, 1);
  }
}

void SolidStream::Fill(const SolidList& solids) {
  for (std::size_t i = 0; i < SolidMeshCount; ++i) {
    meshes_[i].SolidCount = static_cast<GLsizei>(solids.Of[i].size());
    if (meshes_[i].SolidCount > 0) meshes_[i].Solids.Fill(GL_ARRAY_BUFFER, solids.Of[i], GL_STREAM_DRAW);
  }
}

void SolidStream::Draw(std::size_t first, std::size_t end) const {
  for (; first < end; ++first) {
    const Mesh& mesh = meshes_[first];
    if (mesh.SolidCount == 0) continue;
    mesh.Array.Bind();
    glDrawElementsInstanced(GL_TRIANGLES, mesh.IndexCount, GL_UNSIGNED_INT, nullptr, mesh.SolidCount);
  }
}

}  // namespace engine
