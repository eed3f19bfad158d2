#pragma once

#include <glm/gtc/quaternion.hpp>
#include <map>
#include <optional>

#include "engine/Forward.h"
#include "engine/base/Path.h"
#include "foundation/ContextParts.h"
#include "station/SceneInterfaces.h"

namespace staff {

// The places of a queue in the city's scene. It can have several stretches with gaps between them.
class CharacterQueueView {
 public:
  void Add(const engine::SceneNode& stretch);  // behind the others

  int Places() const { return static_cast<int>(places_.size()); }
  glm::vec3 GetPositionInQueue(int index) const { return GetPlace(index).Position; }    // 0 is the head
  glm::quat GetQueueRotation(int index) const { return GetPlace(index).Rotation; }      // looks at the person in front
  const std::optional<glm::vec3>& PostQueueTarget() const { return postQueueTarget_; }  // where people step when they leave the queue

 private:
  const station::Placement& GetPlace(int index) const;  // the last place if the queue is longer than that

  std::vector<station::Placement> places_;
  std::optional<glm::vec3> postQueueTarget_;
};

class QueueViewPool final : public foundation::Implements<station::IFireStationPositionProvider> {
 public:
  explicit QueueViewPool(station::IFireStationViewPool& stations);
  // Throws std::out_of_range if the scene lacks the queue.
  const CharacterQueueView& GetQueueView(int fireStationId, station::FireStationQueueIdentifier queue) const {
    return views_.at({fireStationId, queue});
  }
  glm::vec3 GetAreaPosition(const station::AreaId& areaId) const override;
  glm::vec3 GetQueuePosition(int fireStationId, station::FireStationQueueIdentifier queue) const override {
    return GetQueueView(fireStationId, queue).GetPositionInQueue(0);
  }

 private:
  station::IFireStationViewPool& stations_;
  std::map<std::pair<int, station::FireStationQueueIdentifier>, CharacterQueueView> views_;
};

}  // namespace staff
