// How long a city has earned by itself, for wherever it is listed.
#pragma once

#include "city/Interfaces.h"

namespace economy {
class IIdleCashOfflineSecondsModel;
}
namespace foundation {
class ILocalizationService;
class IScheduler;
}  // namespace foundation

namespace city {

class IdleTime final {
 public:
  IdleTime(ICityPersistencePool& cities, const IActiveCityIdProvider& shown, economy::IIdleCashOfflineSecondsModel& absence,
           const foundation::ILocalizationService& texts, foundation::IScheduler& scheduler)
      : cities_(cities), shown_(shown), absence_(absence), texts_(texts), scheduler_(scheduler) {}

  // Fills a city_idle, which stays up to date. Only for unlocked cities.
  void Show(engine::Element& idle, CityId cityId) const;

 private:
  ICityPersistencePool& cities_;
  const IActiveCityIdProvider& shown_;
  economy::IIdleCashOfflineSecondsModel& absence_;
  const foundation::ILocalizationService& texts_;
  foundation::IScheduler& scheduler_;
};

}  // namespace city
