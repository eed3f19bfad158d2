#include "station/calls/IncidentModelPool.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "foundation/EnumNames.h"
#include "staff/Interfaces.h"

namespace station {
namespace {

using enum IncidentStateType;
using staff::EmergencyStaffActivity;

constexpr IncidentType AllTypes[] = {IncidentType::Fire, IncidentType::Medical};
constexpr IncidentStateType SavedIncidentStates[] = {CallRinging, CallProcessing, WaitingForCrew};

}  // namespace

IncidentModelPool::IncidentModelPool(int fireStationId, IncidentsPoolSavegame& savegame, staff::ICrewActivityTrackerModelPool& crews,
                                     const IncidentFactory& incidents, foundation::IDisposer& disposer)
    : fireStationId_(fireStationId), incidents_(incidents) {
  Restore(savegame, crews);
  savegame.Incidents.clear();
  for (const IncidentType type : AllTypes) {
    for (const IncidentStateType state : SavedIncidentStates) savegame.Incidents.push_back({type, state, 0});
  }
  ObserveAnyIncidentStateChange().Subscribe(disposer, [this, &savegame] {
    for (auto& [type, state, amount] : savegame.Incidents) {
      amount = static_cast<int>(std::ranges::count(byType_[type], state, [](auto* incident) { return incident->State().Value(); }));
    }
  });
}

void IncidentModelPool::Restore(const IncidentsPoolSavegame& savegame, staff::ICrewActivityTrackerModelPool& crews) {
  for (const auto& [type, state, amount] : savegame.Incidents) {
    if (std::ranges::find(SavedIncidentStates, state) == std::end(SavedIncidentStates)) {
      throw std::invalid_argument(
          fmt::format("Incident state[{}] found in savegame is not defined in SavedIncidentStates as a valid state to be saved",
                      foundation::EnumName(state)));
    }
    for (int i = 0; i < amount; ++i) SpawnIncident(type).SetState(state == WaitingForCrew ? WaitingForCrew : CallRinging);
  }
  for (const IncidentType type : AllTypes) {
    const auto* const activities = crews.CrewCountByActivity(type);
    if (!activities) continue;
    for (const auto& [activity, count] : *activities) {
      if (activity != EmergencyStaffActivity::Equip && activity != EmergencyStaffActivity::Garage) continue;
      for (int i = 0; i < count; ++i) SpawnIncident(type).SetState(CrewAssigned);
    }
  }
}

IIncidentModel& IncidentModelPool::SpawnIncident(IncidentType type) {
  IIncidentModel& incident = incidents_.Create(fireStationId_, type);
  foundation::ReactiveCollection<IIncidentModel*>& ofType = byType_[type];
  OnDisposal(incident, [this, &ofType, &incident] {
    ofType.Remove(&incident);
    all_.Remove(&incident);
    changed_.Publish();
  });
  ofType.Add(&incident);
  all_.Add(&incident);
  incident.State().Subscribe(incident, [this] { changed_.Publish(); });
  return incident;
}

}  // namespace station
