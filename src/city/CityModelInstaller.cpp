#include "city/CityModelInstaller.h"

#include "city/CityModel.h"
#include "city/CityPersistence.h"
#include "city/CitySettingsProvider.h"
#include "city/FireStationAreaProgress.h"
#include "economy/Interfaces.h"
#include "station/ItemInterfaces.h"
#include "tables/Interfaces.h"

namespace city {

void CityPersistenceInstaller::Install(foundation::Context& savegame) {
  savegame.Bind<CityPersistencePool>();
  savegame.Bind<CitySettingsProvider>();
}

void CityModelInstaller::Install(foundation::Context& level, CityId activeCity) {
  level.BindValue<CitySettingsBase>(level.Get<ICitySettingsProvider>().GetSettings(activeCity));
  level.BindInstance(level.Get<ICityPersistencePool>().GetCityPersistence(activeCity));
  level.BindInstance(level.Get<economy::ICashPersistencePool>().GetPersistence(activeCity));
  level.BindFactory<FireStationAreaProgressProvider, FireStationAreaProgressProviderFactory>();
  level.Bind<CityModel>();
}

}  // namespace city
