#include "city/hud/HudInstaller.h"

#include "city/hud/ActiveBoostBubble.h"
#include "city/hud/CitiesButton.h"
#include "city/hud/FeatureBlockerModel.h"
#include "city/hud/FireEmergencyBubbleController.h"
#include "city/hud/FireStationBubbles.h"
#include "city/hud/HudController.h"
#include "city/hud/ResourcesHudController.h"
#include "city/hud/ShopButton.h"
#include "city/hud/TapEffect.h"
#include "city/hud/WaterStationBubble.h"
#include "city/hud/WhatsNewPanel.h"
#include "emergencies/Interfaces.h"
#include "foundation/Context.h"
#include "tutorials/Interfaces.h"

namespace city {

void HudInstaller::Install(foundation::Context& level) {
  level.Bind<HudView>();
  level.BindAtOnce<ResourcesHudController>();
  level.BindAtOnce<HudController>();
  level.BindAtOnce<CitiesButton>();
  level.BindAtOnce<ShopButton>();
  level.BindAtOnce<FireEmergencyBubbleController>();
  level.Bind<BubbleFlight>();
  if (level.Get<CitySettingsBase>().HasWaterStation()) level.BindAtOnce<WaterStationBubble>();
  level.BindAtOnce<FireStationBubbles>();
  level.BindAtOnce<ActiveBoostBubble>();
  level.BindAtOnce<TapEffect>();
  level.BindFactory<FeatureBlockerModel, FeatureBlockerModelFactory>();
  level.Bind<WhatsNewRepository>();
  level.BindAtOnce<WhatsNewPanelController>();
}

}  // namespace city
