// The destinations of people who walk about in a station.
#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>
#include <optional>

#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"

namespace staff {

struct NavigationDestination {
  glm::vec3 Position;
  std::optional<glm::quat> Rotation = {};  // on arrival
  bool Sits = false;
  bool operator==(const NavigationDestination&) const = default;
};

// Connects a person's tree and figure. The tree sets a destination; the figure walks there and reports whether it got there.
class BaseActorState {
 public:
  const foundation::ReactiveProperty<std::optional<NavigationDestination>>& CurrentDestination() const { return destination_; }
  void SetDestination(const std::optional<NavigationDestination>& destination) { destination_.Set(destination); }  // empty to stop

  const foundation::IObservable<foundation::Unit>& OnDestinationReached() const { return reached_; }
  void TriggerDestinationReached() {
    destination_.Set({});
    reached_.Publish();
  }
  const foundation::IObservable<foundation::Unit>& OnDestinationUnreachable() const { return unreachable_; }
  void TriggerDestinationUnreachable() { unreachable_.Publish(); }

 private:
  foundation::ReactiveProperty<std::optional<NavigationDestination>> destination_;
  foundation::Subject<> reached_, unreachable_;
};

}  // namespace staff
