#include <algorithm>

#include "analytics/AnalyticsInstaller.h"
#include "analytics/Interfaces.h"
#include "app/ApplicationTimePersistence.h"
#include "app/Installers.h"
#include "app/SessionService.h"
#include "captains/CaptainInstaller.h"
#include "city/CityModelInstaller.h"
#include "city/ProgressPersistence.h"
#include "economy/CurrencyInstaller.h"
#include "emergencies/FireEmergencyInstaller.h"
#include "events/cities/EventCityInstaller.h"
#include "events/season/SeasonInstaller.h"
#include "items/ItemsInstaller.h"
#include "items/packages/PackagesInstaller.h"
#include "platform/PlatformInstaller.h"
#include "savegame/SavegameInstaller.h"
#include "savegame/Types.h"
#include "shop/ShopInstaller.h"
#include "staff/StaffInstaller.h"
#include "station/areas/FireStationInstaller.h"
#include "tables/CityDataInstaller.h"
#include "tutorials/TutorialInstaller.h"

namespace app {

void SavegameSceneInstaller::Install(foundation::Context& savegame) {
  savegame::SavegameInstaller::Install(savegame);
  if (!savegame.TryGet<savegame::Savegame>()) return;  // the player reads why

  // Fast-forwarded games go on where the last one ended, even if that is ahead of the real time.
  if (auto* clock = savegame.TryGet<foundation::ManualClock>())
    clock->SetUtcNow(std::max(clock->UtcNow(), savegame.Get<ApplicationTimeSavegame>().LastSavedTimeStamp.Time()));

  savegame.Bind<ApplicationTimePersistence>();
  savegame.Bind<city::ProgressPersistence>();
  events::EventCityPersistenceInstaller::Install(savegame);
  events::SeasonPassPersistenceInstaller::Install(savegame);
  tables::CityDataProviderInstaller::Install(savegame);
  staff::StaffPersistenceInstaller::Install(savegame);
  station::FireStationPersistenceInstaller::Install(savegame);
  city::CityPersistenceInstaller::Install(savegame);
  economy::CurrencyInstaller::Install(savegame);
  items::GameItemCollectionInstaller::Install(savegame);
  items::BoughtPackagesInstaller::Install(savegame);
  shop::OfferPersistenceInstaller::Install(savegame);
  captains::CaptainAssignmentInstaller::Install(savegame);
  tutorials::TutorialPersistenceInstaller::Install(savegame);
  emergencies::FireEmergencyPersistenceInstaller::Install(savegame);
  savegame.Bind<SessionTrackingModel>();
  analytics::AbTestInstaller::Install(savegame);
  platform::WatchedVideosInstaller::Install(savegame);
}

}  // namespace app
