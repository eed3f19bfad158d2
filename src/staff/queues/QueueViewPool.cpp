#include "staff/queues/QueueViewPool.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/world/SceneNode.h"

namespace staff {
namespace {

constexpr const char* PostQueueTargetName = "PostQueueTarget";

std::vector<glm::vec3> CornersOf(const engine::SceneNode& queue) {
  std::vector<glm::vec3> corners;
  for (const engine::SceneNode* corner : queue.Children()) {
    if (corner->Name() != PostQueueTargetName) corners.push_back(corner->WorldPosition());
  }
  return corners;
}

}  // namespace

CharacterQueueView::CharacterQueueView(const engine::SceneNode& queue)
    : path_(CornersOf(queue)), interval_(queue.Properties().Get<float>("Interval", 0.2f)) {
  if (path_.Length() <= 0 || interval_ <= 0) throw std::invalid_argument(queue.Properties().Place() + ": nobody can stand in this line");
  if (const engine::SceneNode* target = queue.Find(PostQueueTargetName)) postQueueTarget_ = target->WorldPosition();
}

// The last one may stand a little closer.
int CharacterQueueView::Places() const { return static_cast<int>(std::lround(path_.Length() / interval_)) + 1; }

glm::vec3 CharacterQueueView::GetPositionInQueue(int index) const {
  return path_.At(interval_ * static_cast<float>(index) / path_.Length());
}

// The head looks the way in which the line moves, and so does whoever found no place.
glm::quat CharacterQueueView::GetQueueRotation(int index) const {
  const int place = std::clamp(index, 1, std::max(Places() - 1, 1));
  const glm::vec3 way = GetPositionInQueue(place - 1) - GetPositionInQueue(place);
  return glm::angleAxis(std::atan2(way.x, way.z), glm::vec3(0, 1, 0));
}

QueueViewPool::QueueViewPool(station::IFireStationViewPool& stations) : stations_(stations) {
  for (station::IFireStationView* station : stations.FireStationViews()) {
    for (const engine::SceneNode* queue : station->Node().FindAll("Queue")) {
      const auto identifier = static_cast<station::FireStationQueueIdentifier>(queue->Properties().Get<int>("Queue"));
      views_.emplace(std::pair(station->FireStationId(), identifier), *queue);
    }
  }
}

glm::vec3 QueueViewPool::GetAreaPosition(const station::AreaId& areaId) const {
  return stations_.GetFireStationViewById(areaId.FireStationId).GetAreaView(areaId.AreaType).Center();
}

}  // namespace staff
