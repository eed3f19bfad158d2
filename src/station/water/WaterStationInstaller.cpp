#include "station/water/WaterStationInstaller.h"

#include "city/ConfigTypes.h"
#include "station/water/WaterStationController.h"
#include "station/water/WaterStationModel.h"

namespace station {

void WaterStationInstaller::Install(foundation::Context& level) {
  if (!level.Get<city::CitySettingsBase>().HasWaterStation()) return;
  level.Bind<WaterStationModel>();
  level.Bind<WaterTowerModel>();
  level.Bind<WaterStationDriveThroughModel>();
  level.Bind<WaterStationDrivingStepController>();
  level.Bind<WaterStationView>();
  level.Bind<WaterStationController>();
}

}  // namespace station
