#include "station/vehicles/VehiclesInstaller.h"

#include "station/vehicles/DrivingController.h"
#include "station/vehicles/EmergencyVehicleModelPool.h"

namespace station {

void VehiclesInstaller::Install(foundation::Context& level) {
  level.BindFactory<EmergencyVehicleModelPool, EmergencyVehicleModelPoolFactory>();
}

void DrivingInstaller::Install(foundation::Context& level) {
  level.Bind<DrivingPaths>();
  level.Bind<GoToDrivingStepController>();
  level.Bind<WaitDrivingStepController>();
  level.BindFactory<EmergencyVehicleController, EmergencyVehicleFactory>();
  level.Bind<Payout>();
  level.Bind<DrivingController>();
}

}  // namespace station
