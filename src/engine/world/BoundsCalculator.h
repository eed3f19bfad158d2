// The space that things take up in the world, from what is drawn or, where nothing is, from what can be tapped.
#pragma once

#include "engine/world/SceneNode.h"

namespace engine {

struct BoundsCalculator {
  // Of the node alone. Empty when it is inactive or has neither model nor collider.
  static Bounds CalculateBounds(const SceneNode& node);
  // Of its collider, turned but not scaled.
  static Bounds GetColliderBounds(const SceneNode& node);
  // Of the node; if that is empty, of everything below it.
  static Bounds GetSceneObjectBounds(const SceneNode& node);
  static Bounds GetHierarchyBounds(const SceneNode& node);
};

}  // namespace engine
