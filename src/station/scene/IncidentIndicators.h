// How many calls ring in the lobby, how far each phone is with its call, and how many wait for a crew in the ready room.
#pragma once

#include <deque>

#include "panels/Interfaces.h"
#include "station/CallInterfaces.h"
#include "station/Interfaces.h"
#include "station/scene/FireStationView.h"

namespace station {

class IncidentIndicators final {
 public:
  IncidentIndicators(engine::Interface& interface, panels::OverTheMap& map, foundation::IDisposer& disposer)
      : interface_(interface), map_(map), disposer_(disposer) {}

  void Show(IFireStationModel& station, FireStationView& view);

 private:
  void Show(IFireStationModel& station, AreaView& room, IncidentType type, IncidentStateType state);
  void ShowCalls(IPhoneModelPool& phones, AreaView& lobby);

  engine::Interface& interface_;
  panels::OverTheMap& map_;
  foundation::IDisposer& disposer_;
  std::deque<panels::ProgressIndicatorView> rings_;
};

}  // namespace station
