#include "station/vehicles/DrivingSteps.h"

namespace station {

using foundation::Promise;

Promise<> GoToDrivingStepController::TakeControlOver(EmergencyVehicleController& vehicle, const DrivingPathId& path,
                                                     foundation::IDisposer& trip) {
  const bool isOut = path.PathKey == DrivingPathKey::DriveOutWaterStation;
  const std::optional<Way> way = paths_.GetDrivingPath(vehicle.Model(), isOut ? vehicle.Axle() : vehicle.Home(), path);
  return way ? vehicle.Follow(*way, trip) : Promise<>::Resolve();
}

Promise<> WaitDrivingStepController::TakeControlOver(EmergencyVehicleController& vehicle, const DrivingPathId&,
                                                     foundation::IDisposer& trip) {
  constexpr int Warning = 5;  // seconds: as long as anybody on the street needs to leave it
  const std::optional<Way> home = paths_.GetDrivingPath(vehicle.Model(), vehicle.Home(), {DrivingStep::GoTo, DrivingPathKey::Return});
  return Promise<>::Create([&](const foundation::Resolver<>& end) {
    EmergencyVehicleResolvingStateModel& resolving = vehicle.Model().ResolvingStateModel();
    resolving.ReturnTimeExpired().First().Subscribe(trip, [end] { end.Resolve(); });
    const int seconds = resolving.BeginResolve(home ? engine::Drive::Seconds(home->Legs, home->Speed) : 0);
    const auto warn = [&vehicle, &trip] { vehicle.Street().Close(trip); };
    // At once if it hardly stays: nobody shall set off in between.
    seconds > Warning ? scheduler_.Schedule(trip, std::chrono::seconds(seconds - Warning), warn) : warn();
  });
}

}  // namespace station
