// What everybody has in common who walks about in a station, whatever the job.
#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>
#include <optional>

#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"

namespace staff {

struct NavigationDestination {
  std::optional<glm::vec3> Destination;      // empty: he stands still
  std::optional<float> MaxSamplingDistance;  // how far from there the ground may begin
  bool operator==(const NavigationDestination&) const = default;
};

// Between a person's tree and his figure: the tree says where to go, the figure walks there and says what came of it.
class BaseActorState {
 public:
  const foundation::ReactiveProperty<NavigationDestination>& CurrentDestination() const { return destination_; }
  const std::optional<glm::quat>& CurrentDestinationRotation() const { return rotation_; }  // to take on arrival
  // The same place twice is one walk. Who wants to walk there anew goes nowhere first.
  void SetDestination(const std::optional<glm::vec3>& position, std::optional<float> maxSampleDistance = {}) {
    destination_.Set(position ? NavigationDestination{position, maxSampleDistance} : NavigationDestination{});
  }
  void SetDestinationRotation(const std::optional<glm::quat>& rotation) { rotation_ = rotation; }

  const foundation::IObservable<foundation::Unit>& OnDestinationReached() const { return reached_; }
  const foundation::IObservable<foundation::Unit>& OnDestinationUnreachable() const { return unreachable_; }
  void TriggerDestinationReached() { reached_.Publish(); }
  void TriggerDestinationUnreachable() { unreachable_.Publish(); }

 private:
  foundation::ReactiveProperty<NavigationDestination> destination_;
  std::optional<glm::quat> rotation_;
  foundation::Subject<> reached_, unreachable_;
};

}  // namespace staff
