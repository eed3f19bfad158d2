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
  if (path.PathKey == DrivingPathKey::DriveOut || path.PathKey == DrivingPathKey::DriveOutWaterStation)
    WarnStreet(vehicle, SecondsOf(way), trip);
  return vehicle.Follow(*way, trip);
}

// Before it comes home. Trucks may turn round at their call at once, so this begins on the way there.
void GoToDrivingStepController::WarnStreet(EmergencyVehicleController& vehicle, double secondsToCall, foundation::IDisposer& trip) {
  constexpr double Warning = 5, Worthwhile = 2;  // seconds: as long as anybody needs to leave the street, and to set off
  const double seconds = vehicle.Model().ResolvingStateModel().SecondsUntilReturn(SecondsHome(paths_, vehicle)) - Warning;
  const auto warn = [&vehicle, &trip] { vehicle.Street().Close(trip); };
  seconds > secondsToCall + Worthwhile ? scheduler_.Schedule(trip, foundation::FromSeconds(seconds), warn) : warn();
}

Promise<> WaitDrivingStepController::TakeControlOver(EmergencyVehicleController& vehicle, const DrivingPathId&,
                                                     foundation::IDisposer& trip) {
  return Promise<>::Create([&](const foundation::Resolver<>& end) {
    EmergencyVehicleResolvingStateModel& resolving = vehicle.Model().ResolvingStateModel();
    resolving.ReturnTimeExpired().First().Subscribe(trip, [end] { end.Resolve(); });
    resolving.BeginResolve(SecondsHome(paths_, vehicle));
  });
}

}  // namespace station
