// The event city in the list of cities, from its announcement to its end: the rewards, the time left and the button that leads there.
#pragma once

#include "backend/Forward.h"
#include "city/Interfaces.h"
#include "engine/Forward.h"
#include "events/Forward.h"
#include "foundation/Disposer.h"
#include "foundation/Forward.h"
#include "panels/Forward.h"
#include "rewards/Forward.h"

namespace hud {

class IdleTime;

class EventCityOption final {
 public:
  struct Services {
    events::IEventCityFeatureModel& Events;
    const events::IEventRewardData& Rewards;
    const city::ICitySettingsProvider& Cities;
    const city::IActiveCityIdProvider& Shown;
    city::ICitySwitchService& Switching;
    const hud::IdleTime& IdleTime;
    const backend::IServerTimeProvider& ServerTime;
    const rewards::IGameItemVisualResourcesProvider& Looks;
    panels::ITextBannerService& Banners;
    engine::Interface& Interface;
    const foundation::ILocalizationService& Texts;
  };

  EventCityOption(const Services& services, foundation::IDisposer& disposer) : services_(services), disposer_(disposer) {}

  // Fills an event_city and keeps it up to date. Call this once.
  void ShowIn(engine::Element& option);

 private:
  void Show(engine::Element& option, events::IEventCityModel& event, foundation::IDisposer& whileCurrent);
  void ShowWayIn(engine::Element& option, events::IEventCityModel& event, foundation::IDisposer& whileCurrent);
  void ShowRewards(engine::Element& list, events::IEventCityModel& event, foundation::IDisposer& whileCurrent);
  void Enter(events::IEventCityModel& event);

  const Services& services_;
  foundation::IDisposer& disposer_;
};

}  // namespace hud
