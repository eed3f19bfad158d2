#pragma once

#include "city/Interfaces.h"
#include "engine/ui/Widgets.h"
#include "events/Interfaces.h"

namespace events {

// The season's button in the HUD of every city, with a badge while a reward can be claimed.
class SeasonPassBubble final {
 public:
  SeasonPassBubble(city::IHudProvider& hud, const ICurrentSeasonPassProvider& seasons, ISeasonPassPanelModel& panel,
                   foundation::IDisposer& disposer) {
    auto& button = hud.Hud().Get<engine::Button>("season_pass");
    button.OnButtonClicked().Subscribe(disposer, [&seasons, &panel] {
      if (ISeasonPassModel* const season = seasons.Current().Value().Get())
        panel.OpenOnTier(season->ProgressModel().CurrentLevel().Value(), true);
    });
    seasons.HasSeasonInActiveState().Subscribe(disposer, [&button](bool isActive) { button.SetVisible(isActive); });
    seasons.Current().WhileEach(disposer, [&button](const foundation::Ref<ISeasonPassModel>& season, auto& shown) {
      if (!season) return;
      button.Get<engine::Label>("season_number").SetText(std::to_string(season->MetaModel().Number()));
      season->ClaimedAllAchievedRewards().Subscribe(shown, [&badge = button.Get("badge")](bool all) { badge.SetVisible(!all); });
    });
  }
};

}  // namespace events
