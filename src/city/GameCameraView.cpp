#include "city/GameCameraView.h"

#include <glm/common.hpp>
#include <glm/trigonometric.hpp>

namespace city {

GameCameraView::GameCameraView(engine::World& world, const GameCameraConfig& config, foundation::IDisposer& disposer)
    : config_(config),
      rig_(engine::MakeNode(disposer, &world.Root(), "GameCamera")),
      camera_(world.AddCamera(disposer, engine::MakeNode(disposer, &rig_))),
      depth_(1 / std::sin(glm::radians(config.Pitch))) {
  rig_.SetAngles({0, 180, 0});  // looks north, at the fronts of the houses
  const float pitch = glm::radians(config.Pitch);
  camera_.Place().SetPosition(glm::vec3(0, std::sin(pitch), -std::cos(pitch)) * config.CameraDistance);
  camera_.Place().SetAngles({config.Pitch, 0, 0});
}

void GameCameraView::SetBoundaries(const engine::Bounds& ground) {
  boundaries_ = ground;
  camera_.SetOrthographic(config_.ZoomLevelToFactor(CameraZoomLevel::Default));
  FitScreen();
}

glm::vec3 GameCameraView::Inside(glm::vec3 position) const {
  const glm::vec2 reach = Reach(OrthographicSize());
  const glm::vec3 room = glm::max(boundaries_.Size / 2.f - glm::vec3(reach.x, 0, reach.y), glm::vec3(0));
  const glm::vec3 inside = glm::clamp(position, boundaries_.Centre - room, boundaries_.Centre + room);
  return {inside.x, 0, inside.z};
}

void GameCameraView::SetOrthographicSize(float size) {
  size = config_.Clamp(size);
  const glm::vec2 seen = Reach(size) * 2.f;
  if (seen.x > boundaries_.Size.x || seen.y > boundaries_.Size.z) return;
  camera_.SetOrthographic(size);
  SetPosition(Position());
}

void GameCameraView::SetOrthographicSize(float size, glm::vec2 pixel) {
  const glm::vec3 ground = GroundUnder(pixel);
  SetOrthographicSize(size);
  SetPosition(Position() + ground - GroundUnder(pixel));
}

void GameCameraView::FitScreen() {
  const glm::vec2 reach = Reach(1) * 2.f;
  const float widest = std::min(boundaries_.Size.x / reach.x, boundaries_.Size.z / reach.y);
  if (OrthographicSize() > widest) camera_.SetOrthographic(widest);
  SetPosition(Position());
}

glm::vec3 GameCameraView::GroundUnder(glm::vec2 pixel) const { return camera_.RayThrough(pixel).OnGround().value_or(Position()); }

glm::vec3 GameCameraView::GroundBehind(glm::vec3 point) const {
  const glm::vec3 front = camera_.Place().Front();
  return point - front * (point.y / front.y);
}

}  // namespace city
