// The eye over the city. It sits on a boom above the rig, the point of the ground in the middle of the screen, and never comes
// so close to the city's edge that the player would see beyond.
#pragma once

#include "city/GameCameraConfig.h"
#include "engine/World.h"
#include "foundation/Disposer.h"

namespace city {

class GameCameraView {
 public:
  GameCameraView(engine::World& world, const GameCameraConfig& config, foundation::IDisposer& disposer);

  engine::Camera& Camera() const { return camera_; }
  // The world isn't drawn, for as long as nobody could see it.
  void SetOnlyShowUI(bool only) { camera_.SetEnabled(!only); }

  // What of the ground may be seen. Starts at the default zoom, or as near to it as there is ground.
  void SetBoundaries(const engine::Bounds& ground);
  glm::vec3 Position() const { return rig_.Position(); }
  void SetPosition(glm::vec3 position) { rig_.SetPosition(Inside(position)); }
  // As near to it as the boundaries allow.
  glm::vec3 Inside(glm::vec3 position) const;

  float OrthographicSize() const { return camera_.OrthographicSize(); }
  // Refused if more would be seen than there is between the boundaries.
  void SetOrthographicSize(float size);
  // The ground under this pixel stays there.
  void SetOrthographicSize(float size, glm::vec2 pixel);
  // To be called before the others in each frame: a screen that has become wider may show too much.
  void FitScreen();

  glm::vec3 GroundUnder(glm::vec2 pixel) const;
  // The ground that is seen in the same place as this point, which may be on a roof.
  glm::vec3 GroundBehind(glm::vec3 point) const;
  // How much farther away the ground is that is seen so much higher on the screen.
  glm::vec3 GroundAbove(float height) const { return {0, 0, -height * depth_}; }

 private:
  // From the rig to the edges of what is seen, along x and z.
  glm::vec2 Reach(float size) const { return size * glm::vec2(camera_.Aspect(), depth_); }

  const GameCameraConfig& config_;
  engine::SceneNode& rig_;
  engine::Camera& camera_;
  const float depth_;  // of the ground behind each unit of the screen's height
  engine::Bounds boundaries_;
};

}  // namespace city
