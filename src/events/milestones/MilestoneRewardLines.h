// What a milestone gives, a line for each thing: in the list of all milestones, and over the map when one has been reached.
#pragma once

#include "events/Types.h"

namespace engine {
class Element;
class Interface;
}  // namespace engine
namespace foundation {
class IDisposer;
class ILocalizationService;
}  // namespace foundation
namespace items {
class IGameItemVisualResourcesProvider;
}

namespace events {

class EventRewardData;

class MilestoneRewardLines final {
 public:
  MilestoneRewardLines(engine::Interface& interface, const EventRewardData& rewards, const items::IGameItemVisualResourcesProvider& looks,
                       const foundation::ILocalizationService& texts)
      : interface_(interface), rewards_(rewards), looks_(looks), texts_(texts) {}

  void Show(foundation::IDisposer& owner, engine::Element& list, EventRewardVariant variant, int milestoneId) const;

 private:
  engine::Interface& interface_;
  const EventRewardData& rewards_;
  const items::IGameItemVisualResourcesProvider& looks_;
  const foundation::ILocalizationService& texts_;
};

}  // namespace events
