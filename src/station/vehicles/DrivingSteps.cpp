#include "station/vehicles/DrivingSteps.h"

namespace station {

using foundation::Promise;

namespace {

double SecondsOf(const std::optional<Way>& way) { return way ? engine::Drive::Seconds(way->Legs, way->Speed) : 0; }
double SecondsHome(const DrivingPaths& paths, EmergencyVehicleController& vehicle) {
  return SecondsOf(paths.GetDrivingPath(vehicle, {DrivingStep::GoTo, DrivingPathKey::Return}));
}

}  // namespace

Promise<> GoToDrivingStepController::TakeControlOver(EmergencyVehicleController& vehicle, const DrivingPathId& path,
                                                     foundation::IDisposer& trip) {
  const std::optional<Way> way = paths_.GetDrivingPath(vehicle, path);
  if (!way) return Promise<>::Resolve();
  const double left = vehicle.Model().ResolvingStateModel().SecondsUntilReturn(SecondsHome(paths_, vehicle));
  if (path.PathKey == DrivingPathKey::Return) return vehicle.Follow(*way, foundation::FromSeconds(std::max(0.0, left)), trip);

  const bool isToCall = path.PathKey == DrivingPathKey::DriveOut || path.PathKey == DrivingPathKey::DriveOutWaterStation;
  const foundation::Ticks there = foundation::FromSeconds(SecondsOf(way)), warning = there - Street::Clearing;
  if (isToCall && foundation::FromSeconds(left) < there)  // turns round at once, so the street must be free by then
    scheduler_.Schedule(trip, warning, [&street = vehicle.Street()] { street.Close(Street::Clearing * 2); });
  return vehicle.Follow(*way, foundation::Ticks{0}, trip);
}

Promise<> WaitDrivingStepController::TakeControlOver(EmergencyVehicleController& vehicle, const DrivingPathId&,
                                                     foundation::IDisposer& trip) {
  return Promise<>::Create([&](const foundation::Resolver<>& end) {
    EmergencyVehicleResolvingStateModel& resolving = vehicle.Model().ResolvingStateModel();
    resolving.ReturnTimeExpired().First().Subscribe(trip, [end] { end.Resolve(); });
    resolving.BeginResolve(SecondsHome(paths_, vehicle) + foundation::ToSeconds(Street::Notice));
  });
}

}  // namespace station
