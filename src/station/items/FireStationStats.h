#pragma once

#include <map>

#include "foundation/ContextParts.h"
#include "foundation/Stat.h"
#include "station/ItemInterfaces.h"

namespace city {
class ICityPersistence;
}

namespace tables {
class IBaseStatsData;
}

namespace station {

class FireStationStatsModel final : public IFireStationStatsModel {
 public:
  FireStationStatsModel(int fireStationId, const tables::IBaseStatsData& baseStats, foundation::IDisposer& disposer);
  foundation::Stat& GetStat(StatType stat) override { return stats_.at(stat); }

 private:
  std::map<StatType, foundation::Stat> stats_;
};

// Of the city that the level shows, locked stations included.
class FireStationStatsModelPool final : public foundation::Implements<IFireStationStatsModelPool> {
 public:
  FireStationStatsModelPool(city::ICityPersistence& city, tables::IBaseStatsData& baseStats, foundation::IDisposer& disposer);
  IFireStationStatsModel& GetStatsModel(int fireStationId) override;

 private:
  std::map<int, FireStationStatsModel> stations_;
};

}  // namespace station
