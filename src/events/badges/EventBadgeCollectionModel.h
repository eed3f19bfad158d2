// The badges that the player has brought home. They aren't stored: each follows from the milestones that he has completed.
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
  std::optional<events::BadgeType> BadgeType = {};  // none: he wasn't there, or hasn't won any yet
  double TimeToComplete = 0;                        // seconds that it took him
  bool operator==(const EventBadgeModel&) const = default;
};

class EventBadgeCollectionModel final : public foundation::Implements<IEventBadgeCollectionModel> {
 public:
  EventBadgeCollectionModel(EventCityPersistencePool& events, const EventCityFeatureUnlockModel& unlock, const EventRewardData& rewards,
                            const economy::GameTimeSavegame& time, foundation::IDisposer& disposer);

  const foundation::ReactiveProperty<bool>& IsVisible() const override { return isVisible_; }
  std::vector<EventBadgeModel> Badges() const;  // of all events since he first played, the latest first
  EventBadgeModel GetCurrentBadge() const;      // throws std::logic_error when there is no event

 private:
  EventBadgeModel Describe(EventCityPersistence& event) const;

  EventCityPersistencePool& events_;
  const EventRewardData& rewards_;
  const economy::GameTimeSavegame& time_;
  const foundation::ReactiveProperty<bool> isVisible_;
};

}  // namespace events
