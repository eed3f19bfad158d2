// What everybody has in common who walks about in a station, whatever the job.
#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/vec3.hpp>
#include <optional>

#include "foundation/ReactiveProperty.h"
#include "foundation/Subject.h"

namespace staff {

struct NavigationDestination {
  glm::vec3 Position;
  std::optional<glm::quat> Rotation = {};  // to take on arrival
  bool Sits = false;
  bool operator==(const NavigationDestination&) const = default;
};

// Between a person's tree and his figure: the tree says where to go, the figure walks there and says when he has arrived, or
// that there is no way.
class BaseActorState {
 public:
  const foundation::ReactiveProperty<std::optional<NavigationDestination>>& CurrentDestination() const { return destination_; }
  void SetDestination(const std::optional<NavigationDestination>& destination) { destination_.Set(destination); }  // empty: he stands still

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
