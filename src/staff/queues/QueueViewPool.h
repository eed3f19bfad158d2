#pragma once

#include <glm/gtc/quaternion.hpp>
#include <map>
#include <optional>

#include "engine/Forward.h"
#include "engine/base/Path.h"
#include "foundation/ContextParts.h"
#include "station/SceneInterfaces.h"

namespace staff {

// Where people stand who wait in a line, as the city's scene draws it.
class CharacterQueueView {
 public:
  explicit CharacterQueueView(const engine::SceneNode& queue);

  int Places() const;
  glm::vec3 GetPositionInQueue(int index) const;  // 0 is the head; who finds no place stands at the end
  glm::quat GetQueueRotation(int index) const;    // looks at the one in front
  const std::optional<glm::vec3>& PostQueueTarget() const { return postQueueTarget_; }  // where to step on leaving the line

 private:
  engine::Path path_;
  float interval_;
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
