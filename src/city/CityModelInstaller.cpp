#include "city/CityModelInstaller.h"

#include "city/CityModel.h"
#include "city/CityPersistence.h"
#include "city/FireStationAreaProgress.h"
#include "economy/Interfaces.h"
#include "station/Interfaces.h"
#include "station/ItemInterfaces.h"

namespace city {

void CityPersistenceInstaller::Install(foundation::Context& savegame) { savegame.Bind<CityPersistencePool>(); }

void CityModelInstaller::Install(foundation::Context& level, CityId activeCity) {
  level.BindValue<CitySettingsBase>(level.Get<CityConfig>().GetSettings(activeCity));
  level.BindInstance(level.Get<ICityPersistencePool>().GetCityPersistence(activeCity));
  level.BindInstance(level.Get<economy::ICashPersistencePool>().GetPersistence(activeCity));
  level.BindFactory<FireStationAreaProgressProvider, FireStationAreaProgressProviderFactory>();
  level.Bind<CityModel>();
}

}  // namespace city
