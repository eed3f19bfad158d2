#include "station/scene/IncidentIndicators.h"

#include <fmt/format.h>

#include "engine/Widgets.h"
#include "foundation/ReactiveCollection.h"

namespace station {

void IncidentIndicators::Show(IFireStationModel& station, FireStationView& view) {
  const std::vector<AreaType>& rooms = station.AreaModelPool().AreaTypes();
  const bool hasAmbulances = std::ranges::find(rooms, AreaType::MedicalGarage) != rooms.end();
  for (const auto& [room, state] :
       {std::pair(AreaType::Lobby, IncidentStateType::CallRinging), std::pair(AreaType::Waiting, IncidentStateType::WaitingForCrew)}) {
    Show(station, view.GetAreaView(room), IncidentType::Fire, state);
    if (hasAmbulances) Show(station, view.GetAreaView(room), IncidentType::Medical, state);
  }
}

void IncidentIndicators::Show(IFireStationModel& station, AreaView& room, IncidentType type, IncidentStateType state) {
  const bool isFire = type == IncidentType::Fire;
  engine::SceneNode* const place = room.Node().Find(isFire ? "FireIndicator" : "MedicalIndicator");
  if (!place) return;
  auto& indicator = interface_.Make("call_count", disposer_);
  indicator.Get<engine::Image>("icon").SetIcon(isFire ? "Flame" : "Medical");
  map_.Put(indicator, *place, 1);

  IIncidentModelPool& calls = station.IncidentModelPool();
  calls.ObserveAnyIncidentStateChange()
      .Select([&calls, type, state] {
        return std::ranges::count_if(calls.GetIncidents(type),
                                     [state](const IIncidentModel* call) { return call->State().Value() == state; });
      })
      .DistinctUntilChanged()
      .Subscribe(disposer_, [&indicator](std::ptrdiff_t count) {
        indicator.SetState("off", count == 0);
        indicator.Get<engine::Label>("value").SetText(fmt::to_string(count));
      });
  if (isFire) return;
  // Nobody waits for ambulances that the station doesn't have yet.
  station.AreaModelPool().GetArea(AreaType::MedicalGarage).UnlockState().Subscribe(disposer_, [place](AreaUnlockState unlocked) {
    place->SetActive(unlocked == AreaUnlockState::Unlocked);
  });
}

}  // namespace station
