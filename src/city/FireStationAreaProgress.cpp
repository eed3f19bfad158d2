#include "city/FireStationAreaProgress.h"

#include "foundation/ReactiveExtensions.h"
#include "station/ItemInterfaces.h"

namespace city {

FireStationAreaProgressProvider::FireStationAreaProgressProvider(station::IUpgradeableItemPool& items, foundation::IDisposer& disposer)
    : areas_([&items, &disposer](station::AreaType areaType) {
        int most = 0;
        std::vector<foundation::Observable<int>> levels;
        for (station::IUpgradeableItem* item : items.GetUpgradeableItems(areaType)) {
          if (item->IsPremium()) continue;
          most += item->LevelModel().MaxLevel();
          levels.push_back(item->LevelModel().Level());
        }
        return std::make_unique<foundation::ReactiveProperty<float>>(foundation::CombineToSum(std::move(levels)).Select([most](int sum) {
          return static_cast<float>(sum) / static_cast<float>(most);
        }),
                                                                     disposer);
      }) {}

}  // namespace city
