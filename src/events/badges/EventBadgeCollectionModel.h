// The badges that the player has won. They aren't stored, but follow from the completed milestones.
#pragma once

#include <optional>
#include <vector>

#include "economy/Forward.h"
#include "events/BadgeInterfaces.h"
#include "events/Types.h"
#include "foundation/ContextParts.h"
#include "foundation/ReactiveProperty.h"

namespace events {

class EventCityFeatureUnlockModel;
class EventCityPersistence;
class EventCityPersistencePool;
class EventRewardData;

struct EventBadgeModel {
  EventCityPersistence* Event;
  std::optional<events::BadgeType> BadgeType = {};  // empty if the player hasn't joined or has no badge yet
  double TimeToComplete = 0;                        // seconds from joining to the milestone
  bool operator==(const EventBadgeModel&) const = default;
};

class EventBadgeCollectionModel final : public foundation::Implements<IEventBadgeCollectionModel> {
 public:
  EventBadgeCollectionModel(EventCityPersistencePool& events, const EventCityFeatureUnlockModel& unlock, const EventRewardData& rewards,
                            const economy::GameTimeSavegame& time, foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<bool>& IsVisible() const override { return isVisible_; }
  std::vector<EventBadgeModel> Badges() const;  // of all events since the player's first day, latest first
  EventBadgeModel GetCurrentBadge() const;      // throws std::logic_error if there is no event

 private:
  EventBadgeModel Describe(EventCityPersistence& event) const;

  EventCityPersistencePool& events_;
  const EventRewardData& rewards_;
  const economy::GameTimeSavegame& time_;
  const foundation::ReactiveProperty<bool> isVisible_;
};

}  // namespace events
