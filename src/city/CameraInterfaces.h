// The eye over the city. It sits on a boom above the rig, the point of the ground in the middle of the screen, and never comes
// so close to the city's edge that the player would see beyond.
#pragma once

#include "city/CameraTypes.h"
#include "city/Interfaces.h"
#include "engine/world/CameraHelpers.h"
#include "foundation/ContextParts.h"

namespace city {

class GameCameraView final : public foundation::Implements<IGameCameraWorldPositionProvider> {
 public:
  GameCameraView(engine::World& world, const GameCameraConfig& config, foundation::IDisposer& disposer);

  engine::Camera& Camera() const { return camera_; }
  // The city isn't drawn while another camera shows something else, nor below a panel that covers the screen.
  void SetIsActive(bool active);
  void SetHasFullscreenUI(bool has);

  // What of the ground may be seen. Starts at the default zoom, or as near to it as there is ground.
  void SetBoundaries(const engine::Bounds& ground);
  glm::vec3 Position() const { return rig_.Position(); }
  glm::vec3 GetScreenCenterFloorPosition() const override { return Position(); }
  void SetPosition(glm::vec3 position) { rig_.SetPosition(Inside(position)); }
  // As near to it as the boundaries allow.
  glm::vec3 Inside(glm::vec3 position) const { return Inside(position, OrthographicSize(), covered_); }
  glm::vec3 Inside(glm::vec3 position, float size, float covered) const;
  // Something hides this share of the screen, from below. What lies there may be beyond the boundaries.
  float Covered() const { return covered_; }
  void SetCovered(float share) { covered_ = share; }

  float OrthographicSize() const { return zoom_.OrthographicSize(); }
  float WidestSize() const;  // that shows nothing beyond the boundaries
  // Refused if more would be seen than there is between the boundaries.
  void SetOrthographicSize(float size);
  // The ground under this pixel stays there.
  void SetOrthographicSize(float size, glm::vec2 pixel);
  // To be called before the others in each frame: a screen that has become wider may show too much.
  void FitScreen();

  glm::vec3 GroundUnder(glm::vec2 pixel) const;
  // The ground that is seen in the same place as this point, which may be on a roof.
  glm::vec3 GroundBehind(glm::vec3 point) const;
  // From the middle of the screen to its upper edge, over the ground that is seen at this size.
  glm::vec3 GroundAbove(float size) const { return {0, 0, -Reach(size).y}; }

 private:
  // From the rig to the edges of what is seen, along x and z.
  glm::vec2 Reach(float size) const { return zoom_.HalfHeight(size) * glm::vec2(camera_.Aspect(), depth_); }

  const GameCameraConfig& config_;
  engine::SceneNode& rig_;
  engine::Camera& camera_;
  engine::CameraAspectRatioFixer zoom_;
  const float depth_;  // of the ground behind each unit of the screen's height
  engine::Bounds boundaries_;
  float covered_ = 0;
  bool isActive_ = true, hasFullscreenUI_ = false;
};

}  // namespace city
