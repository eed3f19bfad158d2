// The city's cash and what it earns in a minute. It is paid all at once: a ring fills until then, and after each payday a note says
// what came in and what it cost.
#pragma once

#include "app/Interfaces.h"
#include "city/hud/HudController.h"
#include "economy/Interfaces.h"
#include "engine/base/Tween.h"

namespace city {

class ResourcesHudController final {
 public:
  ResourcesHudController(HudView& view, const CitySettingsBase& settings, economy::ICashPersistence& cash,
                         economy::IHourlyIncomeModel& income, const economy::IGameTimeModel& time,
                         const panels::IOpenedPanelProvider& openedPanels, const foundation::ILocalizationService& texts,
                         app::ISoundEffectService& sounds, engine::Tweens& tweens, foundation::IDisposer& disposer);

 private:
  void ShowCash(double cash);
  void ShowIncomeDetails();

  engine::Label& cashLabel_;
  engine::Element& details_;
  engine::Tweens& tweens_;
  foundation::CustomLifecycle rolling_, showingDetails_;
  double shownCash_;
};

}  // namespace city
