#include "station/scene/SceneInstaller.h"

#include "city/ConfigTypes.h"
#include "station/scene/CityScene.h"

namespace station {

void SceneInstaller::Install(foundation::Context& level) {
  level.Bind<FireStationViewPool>();
  level.Bind<WaypointContainer>();
  level.Bind<ConstructionBubbles>();
  level.Bind<IncidentIndicators>();
  level.BindFactory<AreaController, AreaControllerFactory>();
  level.BindFactory<ConstructionSite, ConstructionSiteFactory>();
  level.Bind<CityScene>();
}

}  // namespace station
