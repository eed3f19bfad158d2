#include "station/calls/IncidentDispatchModel.h"

#include <algorithm>

#include "foundation/Dispatcher.h"
#include "foundation/Find.h"
#include "foundation/ReactiveExtensions.h"
#include "foundation/Ref.h"
#include "staff/Interfaces.h"
#include "station/Interfaces.h"
#include "station/ItemInterfaces.h"
#include "station/VehicleInterfaces.h"

namespace station {

using staff::EmergencyStaffState;
using staff::IEmergencyStaffModel;

IncidentDispatchModel::IncidentDispatchModel(IFireStationModel& station, const IncidentMapping& mapping,
                                             foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer)
    : station_(station), mapping_(mapping) {
  GetAllChangesOfProperties(station.EmergencyStaffModelPool().GetStaff(mapping.IncidentType),
                            [](IEmergencyStaffModel* one) { return one->State().AsObservable(); })
      .Merge(station.IncidentModelPool().ObserveAnyIncidentStateChange())
      .Subscribe(disposer, [this] { dirty_ = true; });
  dispatcher.EveryUpdate().Subscribe(disposer, [this] {
    if (!dirty_) return;
    AttemptDispatch();
    dirty_ = false;  // the attempt's own changes need no further attempt
  });
}

// The oldest call gets the first crew. Crews are always complete.
void IncidentDispatchModel::AttemptDispatch() {
  std::vector<IEmergencyStaffModel*> idling;
  std::ranges::copy_if(station_.EmergencyStaffModelPool().GetStaff(mapping_.IncidentType), std::back_inserter(idling),
                       [](auto* one) { return one->State().Value() == EmergencyStaffState::Idling; });
  const auto crewSize = static_cast<std::size_t>(mapping_.StaffPerVehicle);
  for (std::size_t next = 0; next + crewSize <= idling.size(); next += crewSize) {
    IIncidentModel* const incident = FirstIncident(IncidentStateType::WaitingForCrew);
    if (!incident) return;
    for (std::size_t i = 0; i < crewSize; ++i) idling[next + i]->State().Set(EmergencyStaffState::Deploying);
    incident->SetState(IncidentStateType::CrewAssigned);
  }
}

IIncidentModel* IncidentDispatchModel::FirstIncident(IncidentStateType state) {
  const auto& incidents = station_.IncidentModelPool().GetIncidents(mapping_.IncidentType);
  return foundation::FindOrNull(incidents, state, [](auto* incident) { return incident->State().Value(); });
}

IEmergencyVehicleModel* IncidentDispatchModel::GetVehicleToDispatchWith() {
  IEmergencyVehicleModel *boarding = nullptr, *free = nullptr;
  for (IEmergencyVehicleModel* vehicle : station_.EmergencyVehicleModelPool().GetVehicles(mapping_.IncidentType)) {
    if (!vehicle->GarageItem().LevelModel().Unlocked().Value()) continue;
    if (!vehicle->Incident().Value()) {
      if (!free) free = vehicle;
    } else if (!vehicle->CrewFull().Value() && (!boarding || vehicle->AssignedCrew().size() > boarding->AssignedCrew().size())) {
      boarding = vehicle;
    }
  }
  if (boarding) return boarding;
  // The oldest call goes first, even if this crew was sent to another one.
  IIncidentModel* const incident = FirstIncident(IncidentStateType::CrewAssigned);
  if (!free || !incident) return nullptr;
  free->Incident().Set(*incident);
  incident->SetState(IncidentStateType::VehicleAssigned);
  free->State().Set(EmergencyVehicleState::AwaitingCrew);
  return free;
}

IncidentDispatchModelPool::IncidentDispatchModelPool(IFireStationModel& station, const IncidentsConfig& config,
                                                     foundation::IDispatcher& dispatcher, foundation::IDisposer& disposer) {
  for (const IncidentMapping& mapping : config.Incidents) models_.try_emplace(mapping.IncidentType, station, mapping, dispatcher, disposer);
}

}  // namespace station
