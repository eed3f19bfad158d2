// The next milestone, always visible in the HUD of event cities. When it is reached, the strip opens and shows the rewards.
#pragma once

#include "app/Forward.h"
#include "city/Forward.h"
#include "engine/Forward.h"
#include "events/Interfaces.h"
#include "foundation/Disposer.h"
#include "foundation/Forward.h"
#include "panels/Forward.h"
#include "station/Forward.h"

namespace events {

struct EventCityFirstAccessModel;
class MilestoneRewardLines;
class SeasonPointFlight;

class EventMilestonesStrip final {
 public:
  struct Services {
    city::IHudProvider& Hud;
    const IEventCityFeatureModel& Feature;
    const EventCityFirstAccessModel& FirstAccess;
    const MilestoneRewardLines& Rewards;
    SeasonPointFlight& Points;
    station::ICityData& City;
    station::IAreaUpgradesCountModel& Upgrades;
    const app::ICalmMomentProvider& Moment;
    panels::IOpenPanelService& Panels;
    app::ISoundEffectService& Sounds;
    engine::Tweens& Tweens;
    const foundation::ILocalizationService& Texts;
  };

  EventMilestonesStrip(const Services& services, foundation::IDisposer& disposer);

 private:
  void ShowNext();
  void ShowProgress(float progress);
  void Celebrate(const IEventMilestoneModel& reached);

  const Services& services_;
  engine::Button& strip_;
  const foundation::ReactiveProperty<int>& upgrades_;
  foundation::CustomLifecycle next_, filling_;
};

}  // namespace events
