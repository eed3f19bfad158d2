// How many calls ring in the lobby, and how many wait for a crew in the ready room.
#pragma once

#include "app/WidgetInterfaces.h"
#include "station/CallInterfaces.h"
#include "station/StationInterfaces.h"
#include "station/scene/FireStationView.h"

namespace station {

class IncidentIndicators final {
 public:
  IncidentIndicators(engine::Interface& interface, app::OverTheMap& map, foundation::IDisposer& disposer)
      : interface_(interface), map_(map), disposer_(disposer) {}

  void Show(IFireStationModel& station, FireStationView& view);

 private:
  void Show(IFireStationModel& station, AreaView& room, IncidentType type, IncidentStateType state);

  engine::Interface& interface_;
  app::OverTheMap& map_;
  foundation::IDisposer& disposer_;
};

}  // namespace station
