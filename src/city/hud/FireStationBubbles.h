// A bubble at the edge of the screen for each fire station of the city: a tap flies there. The next one to buy shows its price,
// one that is being built how long it still takes. A city with a single station has none.
#pragma once

#include "city/Interfaces.h"
#include "city/hud/BubbleFlight.h"
#include "city/hud/HudController.h"
#include "savegame/Interfaces.h"
#include "station/SceneInterfaces.h"

namespace station {
class IFireStationUnlockModel;
}

namespace city {

class FireStationBubbles final {
 public:
  FireStationBubbles(HudView& view, engine::Interface& interface, ICityModel& city, const CitySettingsBase& settings,
                     station::IFireStationViewPool& stations, BubbleFlight& flight, savegame::IOccursOncePersistence& occursOnce,
                     tutorials::ITutorialStateModel* tutorials, const foundation::ILocalizationService& texts,
                     foundation::IDisposer& disposer);

 private:
  void ShowPlate(engine::Element& bubble, station::IFireStationUnlockModel& station, station::IFireStationUnlockModel& before);

  const CitySettingsBase& settings_;
  const foundation::ILocalizationService& texts_;
  foundation::IDisposer& disposer_;
};

}  // namespace city
