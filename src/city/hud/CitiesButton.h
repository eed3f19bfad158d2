// The way to the list of cities wears a badge while there is enough cash for another one. Whoever begins to learn the game doesn't
// see it yet.
#pragma once

#include <algorithm>
#include <vector>

#include "city/hud/HudController.h"
#include "city/travel/CityUnlockModel.h"
#include "foundation/ReactiveCollection.h"
#include "tutorials/Interfaces.h"

namespace city {

class CitiesButton final {
 public:
  CitiesButton(HudView& view, const CityConfig& cities, const CityUnlockModelFactory& unlocking, tutorials::ITutorialStateModel& tutorials,
               foundation::IDisposer& disposer) {
    auto& button = view.Get<engine::Button>("cities");
    std::vector<foundation::Observable<bool>> offers;
    for (const CitySettings& city : cities.Cities) {
      const CityUnlockModel& model = unlocking.Create(city.CityId);
      offers.push_back(
          CombineLatest(model.State(), model.CanUnlock(), [](CityState state, bool can) { return can && state == CityState::Locked; }));
    }
    CombineLatest(std::move(offers)).Subscribe(disposer, [&badge = button.Get("badge")](const std::vector<bool>& offered) {
      badge.SetVisible(std::ranges::count(offered, true) > 0);
    });
    const auto& active = tutorials.ActiveTutorials();
    active.ObserveCountChanged(true).Subscribe(
        disposer, [&button, &active] { button.SetVisible(!active.Contains(tutorials::TutorialType::IntroductionTutorial)); });
  }
};

}  // namespace city
