#include "staff/queues/QueueViewPool.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/base/Path.h"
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

void CharacterQueueView::Add(const engine::SceneNode& stretch) {
  const engine::Path path(CornersOf(stretch));
  const float interval = stretch.Properties().Get<float>("Interval", 0.2f);
  if (path.Length() <= 0 || interval <= 0)
    throw std::invalid_argument(stretch.Properties().Place() + ": the queue has no length or no Interval");
  const auto at = [&](long place) { return path.At(interval * static_cast<float>(place) / path.Length()); };
  const long last = std::lround(path.Length() / interval);  // the last gap may be a little shorter
  for (long place = 0; place <= last; ++place) {
    const long behind = std::max(place, 1l);  // the head looks in the direction in which the queue moves
    const glm::vec3 way = at(behind - 1) - at(behind);
    places_.push_back({at(place), glm::angleAxis(std::atan2(way.x, way.z), glm::vec3(0, 1, 0))});
  }
  if (const engine::SceneNode* target = stretch.Find(PostQueueTargetName)) postQueueTarget_ = target->WorldPosition();
}

const station::Placement& CharacterQueueView::GetPlace(int index) const {
  return places_[static_cast<std::size_t>(std::clamp(index, 0, Places() - 1))];
}

QueueViewPool::QueueViewPool(station::IFireStationViewPool& stations) : stations_(stations) {
  for (station::IFireStationView* station : stations.FireStationViews()) {
    for (const engine::SceneNode* queue : station->Node().FindAll("Queue")) {
      const auto identifier = static_cast<station::FireStationQueueIdentifier>(queue->Properties().Get<int>("Queue"));
      views_[{station->FireStationId(), identifier}].Add(*queue);
    }
  }
}

glm::vec3 QueueViewPool::GetAreaPosition(const station::AreaId& areaId) const {
  return stations_.GetFireStationViewById(areaId.FireStationId).GetAreaView(areaId.AreaType).Center();
}

}  // namespace staff
