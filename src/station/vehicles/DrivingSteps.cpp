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
  constexpr int Warning = 3;  // seconds, for whoever is on the street
  const std::optional<Way> home = paths_.GetDrivingPath(vehicle.Model(), vehicle.Home(), {DrivingStep::GoTo, DrivingPathKey::Return});
  return Promise<>::Create([&](const foundation::Resolver<>& end) {
    EmergencyVehicleResolvingStateModel& resolving = vehicle.Model().ResolvingStateModel();
    resolving.ReturnTimeExpired().First().Subscribe(trip, [end] { end.Resolve(); });
    const int seconds = resolving.BeginResolve(home ? engine::Drive::Seconds(home->Legs, home->Speed) : 0);
    scheduler_.Schedule(trip, std::chrono::seconds(std::max(0, seconds - Warning)), [&vehicle, &trip] { vehicle.Street().Close(trip); });
  });
}

}  // namespace station
