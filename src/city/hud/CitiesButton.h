// The way to the list of cities wears a badge while there is enough cash for another one, or an event that the player could join and
// hasn't looked at yet. Whoever begins to learn the game doesn't see it.
#pragma once

#include <algorithm>
#include <vector>

#include "city/hud/HudController.h"
#include "city/travel/CityUnlockModel.h"
#include "events/Interfaces.h"
#include "foundation/ReactiveExtensions.h"
#include "tutorials/Interfaces.h"

namespace city {

class CitiesButton final {
 public:
  CitiesButton(HudView& view, const CityConfig& cities, const CityUnlockModelFactory& unlocking, tutorials::ITutorialStateModel& tutorials,
               const events::IEventCityFeatureModel* events, foundation::IDisposer& disposer) {
    auto& button = view.Get<engine::Button>("cities");
    std::vector<foundation::Observable<bool>> offers;
    for (const CitySettings& city : cities.Cities) {
      const CityUnlockModel& model = unlocking.Create(city.CityId);
      offers.push_back(
          CombineLatest(model.State(), model.CanUnlock(), [](CityState state, bool can) { return can && state == CityState::Locked; }));
    }
    if (events) offers.push_back(CombineUsingAnd(WaitsForPlayer(*events), Negate(hasLooked_)));
    button.OnButtonClicked().Subscribe(disposer, [this] { hasLooked_.Set(true); });
    CombineLatest(std::move(offers)).Subscribe(disposer, [&badge = button.Get("badge")](const std::vector<bool>& offered) {
      badge.SetVisible(std::ranges::count(offered, true) > 0);
    });
    const auto& active = tutorials.ActiveTutorials();
    active.ObserveCountChanged(true).Subscribe(
        disposer, [&button, &active] { button.SetVisible(!active.Contains(tutorials::TutorialType::IntroductionTutorial)); });
  }

 private:
  static foundation::Observable<bool> WaitsForPlayer(const events::IEventCityFeatureModel& events) {
    return events.Current().SelectLatest([&events](const foundation::Ref<events::IEventCityModel>& event) {
      if (!event) return foundation::Observable<bool>::Return(false);
      return CombineLatest(events.State(), event->HasStartedEvent(), [](events::EventCityState state, bool hasStarted) {
        return state == events::EventCityState::Running && !hasStarted;
      });
    });
  }

  foundation::ReactiveProperty<bool> hasLooked_;  // since he came to this city
};

}  // namespace city
