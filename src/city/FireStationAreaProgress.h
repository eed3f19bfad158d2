#pragma once

#include <memory>

#include "city/Interfaces.h"
#include "foundation/Lazy.h"
#include "foundation/ReactiveProperty.h"

namespace city {

// A room without anything to buy stays at 0.
class FireStationAreaProgressProvider final : public IFireStationAreaProgressProvider {
 public:
  FireStationAreaProgressProvider(station::IUpgradeableItemPool& items, foundation::IDisposer& disposer);
  const foundation::ReactiveProperty<float>& GetAreaUpgradesProgress(station::AreaType areaType) override { return *areas_[areaType]; }

 private:
  foundation::LazyDictionary<station::AreaType, std::unique_ptr<foundation::ReactiveProperty<float>>> areas_;
};

}  // namespace city
