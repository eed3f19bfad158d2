#include "city/hud/FireStationBubbles.h"

#include "panels/Interfaces.h"
#include "station/Interfaces.h"

namespace city {

using engine::Label;
using station::AreaUnlockState;

FireStationBubbles::FireStationBubbles(HudView& view, engine::Interface& interface, ICityModel& city, const CitySettingsBase& settings,
                                       station::IFireStationViewPool& stations, IGameCameraController& camera,
                                       const GameCameraConfig& cameraConfig, savegame::IOccursOncePersistence& occursOnce,
                                       tutorials::ITutorialStateModel* tutorials, const foundation::ILocalizationService& texts,
                                       engine::Tweens& tweens, foundation::IDisposer& disposer)
    : interface_(interface),
      settings_(settings),
      camera_(camera),
      cameraConfig_(cameraConfig),
      texts_(texts),
      tweens_(tweens),
      disposer_(disposer),
      flight_(disposer) {
  const std::vector<station::IFireStationModel*>& all = city.FireStations();
  if (all.size() < 2) return;
  engine::Element& group = view.Get("navigation");
  if (tutorials)  // one of them introduces the bubbles
    occursOnce.ShouldShowFirestationsHUD().Subscribe(disposer, [&group](bool shown) { group.SetVisible(shown); });

  for (std::size_t i = all.size(); i-- > 0;) {  // the first one stands at the bottom
    auto& bubble = interface.Make<engine::Button>("station_bubble", disposer);
    bubble.SetParent(&group);
    view.StationBubbles[all[i]->FireStationId()] = &bubble;
    bubble.Get<Label>("number").SetText(std::to_string(all[i]->FireStationId()));
    ShowPlate(bubble, all[i]->FireStationUnlockModel(), all[i > 0 ? i - 1 : 0]->FireStationUnlockModel());
    FollowCamera(bubble, stations.GetFireStationViewById(all[i]->FireStationId()));
  }
}

void FireStationBubbles::ShowPlate(engine::Element& bubble, station::IFireStationUnlockModel& station,
                                   station::IFireStationUnlockModel& before) {
  auto& text = bubble.Get<Label>("price");
  text.SetText(disposer_, station.UnlockState().SelectLatest([this, &station](AreaUnlockState state) {
    if (state == AreaUnlockState::Unlocking) return ObserveTime(texts_, station.SecondsLeft());
    return foundation::Observable<std::string>::Return(settings_.CashInlineSprite() + " " +
                                                       foundation::MinifyFormat(station.UnlockCost().Value()));
  }));
  CombineLatest(station.UnlockState(), before.UnlockState())
      .Subscribe(disposer_, [&plate = bubble.Get("plate")](AreaUnlockState state, AreaUnlockState stateBefore) {
        const bool isNext = state == AreaUnlockState::Locked && stateBefore == AreaUnlockState::Unlocked;
        plate.SetVisible(isNext || state == AreaUnlockState::Unlocking);
      });
  CombineLatest(station.UnlockState(), station.CanUnlock()).Subscribe(disposer_, [&bubble, &text](AreaUnlockState state, bool canUnlock) {
    bubble.SetState("locked", state == AreaUnlockState::Locked && !canUnlock);
    text.SetColor(canUnlock ? panels::UiColor::Green : panels::UiColor::White);
  });
}

void FireStationBubbles::FollowCamera(engine::Button& bubble, station::IFireStationView& station) {
  station.IsInCameraProximity().Subscribe(disposer_, [this, &bubble](bool near) {
    bubble.SetState("selected", near);
    tweens_.To(disposer_, bubble.Scale(), near ? 1.2f : 1.f, 0.15, [&bubble](float scale) { bubble.SetScale(scale); }).Unscaled();
  });
  bubble.OnButtonClicked().Subscribe(disposer_, [this, &station] {
    if (!station.IsInCameraProximity().Value()) MoveToFireStation(station);
  });
}

// Nothing can be touched on the way.
void FireStationBubbles::MoveToFireStation(const station::IFireStationView& station) {
  interface_.Make("input_blocker", flight_);
  camera_.MoveTo(station.FocusPoint(), cameraConfig_.FlightSpeed, engine::Ease::InOutSine).Then(disposer_, [this] { flight_.Reset(); });
}

}  // namespace city
