#include "city/map/CameraInstaller.h"

#include "city/map/CameraOptions.h"
#include "city/map/CameraSwitching.h"
#include "city/map/GameCameraController.h"
#include "city/map/MapProjection.h"
#include "city/map/StationFocus.h"
#include "emergencies/Interfaces.h"

namespace city {

void CameraViewInstaller::Install(foundation::Context& game) {
  game.Bind<GameCameraView>();
  game.Bind<CameraViewPool>();
  game.Bind<MapProjection>();
}

void CameraInstaller::Install(foundation::Context& level) {
  const auto& cities = level.Get<CityCollectionSavegame>();
  const auto city = cities.Cities.find(level.Get<IActiveCityIdProvider>().ActiveCityId());
  level.BindValue(ReadMapScene(level.Get<engine::SceneNode>(), city == cities.Cities.end() ? CitySavegame{} : city->second,
                               level.Get<foundation::ILogger>()));
  level.BindAtOnce<CameraSwitchingModel>();
  level.Bind<GameCameraController>();
  level.BindAtOnce<StationFocus>();
  level.Bind<CameraOptions>();
}

}  // namespace city
