#include "station/vehicles/VehiclesInstaller.h"

#include "city/Types.h"
#include "foundation/Context.h"
#include "station/ItemInterfaces.h"
#include "station/vehicles/EmergencyVehicleModelPool.h"

namespace station {

void VehiclesInstaller::Install(foundation::Context& level) {
  level.BindFactory<EmergencyVehicleModelPool, EmergencyVehicleModelPoolFactory>();
}

}  // namespace station
