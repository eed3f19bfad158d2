// A camera in the world. It sits on a node and looks along the node's front.
//
//   Camera& camera = world.AddCamera(disposer, rig);
//   camera.SetOrthographic(10);
//   if (auto point = camera.RayThrough(finger).OnGround()) MoveTo(*point);
//   label.SetPosition(camera.ToScreen(truck.WorldPosition()));
//
// Screen positions are in pixels, y down, like those of the input.
#pragma once

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>

#include "engine/base/Bounds.h"
#include "engine/base/Geometry.h"
#include "foundation/Disposer.h"

namespace engine {

class SceneNode;
class World;

class Camera : public foundation::Disposer {
 public:
  Camera(World& world, SceneNode& place);
  void Dispose() override;

  SceneNode& Place() const { return place_; }

  // Orthographic projection: shows this many units above and below the middle, whatever the distance.
  void SetOrthographic(float halfHeight);
  // Perspective projection: the angle is between the upper and the lower edge of the picture.
  void SetPerspective(float degrees);
  float OrthographicSize() const { return size_; }
  // Nothing nearer or farther is drawn.
  void SetRange(float nearest, float farthest);

  bool IsEnabled() const { return enabled_; }
  void SetEnabled(bool enabled) { enabled_ = enabled; }
  // The colour where nothing is drawn. If empty, the camera draws over the picture of the cameras before it.
  std::optional<Color> Background() const { return background_; }
  void SetBackground(std::optional<Color> color) { background_ = color; }

  float Aspect() const;  // width / height
  glm::mat4 View() const;
  glm::mat4 Projection() const;
  // From the world into the picture. Without perspective, the picture moves by whole pixels: thin lines keep their width and don't flicker
  // while the map moves.
  glm::mat4 Matrix() const;

  Ray RayThrough(glm::vec2 pixel) const;
  glm::vec2 ToScreen(glm::vec3 point) const;
  Frustum Volume() const { return Frustum(Matrix()); }
  // The box around all visible points between the ground and this height.
  Bounds SeenGround(float height) const;

 private:
  glm::vec2 Screen() const;  // in pixels, at least one

  World& world_;
  SceneNode& place_;
  bool orthographic_ = true;
  float size_ = 10, degrees_ = 30, nearest_ = 1, farthest_ = 200;
  bool enabled_ = true;
  std::optional<Color> background_ = Color::Hex(0xb8cc9e);
};

}  // namespace engine
