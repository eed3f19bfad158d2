#pragma once

#include <glm/gtc/quaternion.hpp>
#include <map>
#include <optional>

#include "foundation/ContextParts.h"
#include "station/SceneInterfaces.h"

namespace engine {
class SceneNode;
}
namespace staff {

// Where people stand who wait in a line, as the city's scene draws it: in one stretch, or in several with gaps between them.
class CharacterQueueView {
 public:
  void Add(const engine::SceneNode& stretch);  // at its end

  int Places() const { return static_cast<int>(places_.size()); }
  glm::vec3 GetPositionInQueue(int index) const { return GetPlace(index).Position; }    // 0 is the head
  glm::quat GetQueueRotation(int index) const { return GetPlace(index).Rotation; }      // looks at the one in front
  const std::optional<glm::vec3>& PostQueueTarget() const { return postQueueTarget_; }  // where to step on leaving the line

 private:
  const station::Placement& GetPlace(int index) const;  // who finds no place stands at the end

  std::vector<station::Placement> places_;
  std::optional<glm::vec3> postQueueTarget_;
};

class QueueViewPool final : public foundation::Implements<station::IFireStationPositionProvider> {
 public:
  explicit QueueViewPool(station::IFireStationViewPool& stations);
  // Throws std::out_of_range for a line that the scene lacks.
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
