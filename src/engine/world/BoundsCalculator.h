// The space that nodes take up in the world: the bounds of the model or, without one, of the collider.
#pragma once

#include "engine/world/SceneNode.h"

namespace engine {

struct BoundsCalculator {
  // The node alone. Empty if it is inactive or has neither model nor collider.
  static Bounds CalculateBounds(const SceneNode& node);
  // The node's collider, moved and rotated but not scaled.
  static Bounds GetColliderBounds(const SceneNode& node);
  // The node's own bounds or, if they are empty, those of everything below it.
  static Bounds GetSceneObjectBounds(const SceneNode& node);
  static Bounds GetHierarchyBounds(const SceneNode& node);
};

}  // namespace engine
