#include "city/CityInstaller.h"

#include "backend/Interfaces.h"
#include "city/CityAudioController.h"
#include "city/CityView.h"
#include "city/calls/ClickableEventController.h"
#include "city/calls/ClickableEventOptions.h"
#include "city/map/CityLife.h"
#include "city/map/MapEffects.h"
#include "city/map/StationGround.h"
#include "city/map/Weather.h"
#include "city/travel/CityOptions.h"
#include "city/travel/CitySelectionPanel.h"
#include "city/travel/CitySwitchService.h"
#include "city/travel/CityUnlockedPanel.h"
#include "engine/program/Window.h"
#include "events/Interfaces.h"
#include "foundation/Context.h"
#include "foundation/Random.h"
#include "items/FeedbackInterfaces.h"
#include "panels/Interfaces.h"
#include "tutorials/Interfaces.h"

namespace city {

void CityInstaller::Install(foundation::Context& level) {
  level.BindAtOnce<StationCrowd>();
  level.BindAtOnce<CityView>();
  level.BindAtOnce<CityAudioController>();
  if (level.TryGet<engine::Window>()) {  // hours that nobody watches pass much faster
    level.BindAtOnce<CityLife>();
    level.BindAtOnce<Weather>();
  }
  level.Bind<MapEffects>();
  level.BindFactory<ClickableEventModel, ClickableEventModelFactory>();
  level.Bind<ClickableEventModelPool>();
  level.BindAtOnce<ClickableEventController>();
  level.Bind<ClickableEventOptions>();

  level.BindFactory<CityUnlockModel, CityUnlockModelFactory>();
  level.Bind<CitySwitchService>();
  level.Bind<IdleTime>();
  level.Bind<EventCityOption>();
  level.BindAtOnce<CitySelectionPanelController>();
  level.BindAtOnce<CityUnlockedPanelController>();
  level.Bind<CityOptions>();
}

}  // namespace city
