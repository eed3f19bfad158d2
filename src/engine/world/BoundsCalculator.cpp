#include "engine/world/BoundsCalculator.h"

namespace engine {

Bounds BoundsCalculator::CalculateBounds(const SceneNode& node) {
  if (!node.IsActive()) return {};
  return node.Model() ? node.Model()->Box.Transformed(node.Transform()) : GetColliderBounds(node);
}

Bounds BoundsCalculator::GetColliderBounds(const SceneNode& node) {
  if (!node.Collider()) return {};
  Bounds bounds = node.Collider()->Transformed(glm::mat4_cast(node.WorldRotation()));
  bounds.Centre += node.WorldPosition();
  return bounds;
}

Bounds BoundsCalculator::GetSceneObjectBounds(const SceneNode& node) { return GetHierarchyBounds(node); }

Bounds BoundsCalculator::GetHierarchyBounds(const SceneNode& node) {
  Bounds bounds = CalculateBounds(node);
  if (!bounds.IsEmpty()) return bounds;
  for (const SceneNode* child : node.Children()) bounds.Encapsulate(GetSceneObjectBounds(*child));
  return bounds;
}

}  // namespace engine
