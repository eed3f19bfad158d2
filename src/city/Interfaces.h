// What the other folders ask of the cities.
#pragma once

#include <optional>

#include "city/Types.h"
#include "foundation/Dictionary.h"

namespace foundation {
template <class T>
class ReactiveProperty;
template <class T>
class ReactiveCollection;
}  // namespace foundation

namespace station {
class IFireStationPersistence;
}

namespace city {

// An unlocked city as it is stored. A level binds that of the city that it shows.
class ICityPersistence {
 public:
  virtual ~ICityPersistence() = default;
  // By station id, in the stored order, locked stations included.
  virtual const foundation::Dictionary<int, station::IFireStationPersistence*>& FireStations() = 0;
};

class ICityPersistencePool {
 public:
  virtual ~ICityPersistencePool() = default;
  virtual const foundation::ReactiveCollection<CityId>& UnlockedCities() = 0;  // never shrinks
};

class IProgressPersistence {
 public:
  virtual ~IProgressPersistence() = default;
  virtual foundation::ReactiveProperty<CityId>& CurrentCityId() = 0;
};

// Which room the area info panel shows, and what of it. Everything but the area is empty while the panel is closed.
class IAreaInfoPanelModel {
 public:
  virtual ~IAreaInfoPanelModel() = default;
  virtual const foundation::ReactiveProperty<station::AreaId>& AreaId() const = 0;  // that it was last opened for
  virtual foundation::ReactiveProperty<std::optional<int>>& SelectedItemId() = 0;
  virtual foundation::ReactiveProperty<std::optional<AreaInfoPanelTabType>>& CurrentTab() = 0;
};

}  // namespace city
