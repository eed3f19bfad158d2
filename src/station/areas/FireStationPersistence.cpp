#include "station/areas/FireStationPersistence.h"

#include <set>

#include "station/Interfaces.h"

namespace station {
namespace {

template <class Key>
std::set<Key> Sorted(const std::vector<Key>& keys) {
  return {keys.begin(), keys.end()};
}

}  // namespace

AreaPersistence::AreaPersistence(AreaSavegame& savegame, const std::vector<int>& itemIds, foundation::IDisposer& disposer)
    : upgradeState_(foundation::GetReactivePersistence(savegame.UpgradeState, disposer)),
      level_(foundation::GetReactivePersistence(savegame.Level, disposer)),
      constructionStarted_(foundation::GetReactivePersistence(savegame.ConstructionStarted, disposer)),
      unlockState_(foundation::GetReactivePersistence(savegame.UnlockState, disposer)) {
  for (const int id : itemIds) {
    if (std::ranges::find(savegame.Items, id, &UpgradeableItemSavegame::ItemId) == savegame.Items.end()) savegame.Items.push_back({id, 0});
  }
  for (UpgradeableItemSavegame& item : savegame.Items) items_.push_back(&stored_.emplace_back(item, disposer));
}

IUpgradeableItemPersistence* AreaPersistence::GetItem(int itemId) {
  const auto found = std::ranges::find(items_, itemId, &IUpgradeableItemPersistence::ItemId);
  return found == items_.end() ? nullptr : *found;
}

FireStationPersistence::FireStationPersistence(city::CityId cityId, int fireStationId, FireStationSavegame& savegame, ICityData& city,
                                               const staff::StaffPersistenceFactory& staff, foundation::IDisposer& disposer)
    : cityId_(cityId),
      fireStationId_(fireStationId),
      unlockState_(foundation::GetReactivePersistence(savegame.UnlockState, disposer)),
      unlockStarted_(foundation::GetReactivePersistence(savegame.UnlockStartedTimestamp, disposer)),
      incidents_(savegame.IncidentsPoolSavegame) {
  for (const AreaType type : Sorted(city.AreaData().GetAvailableAreas(fireStationId))) {
    areas_[type] = &storedAreas_.emplace_back(savegame.Areas[type], city.GetItemData(type).GetItemIds(fireStationId), disposer);
  }
  for (const AreaType type : Sorted(city.StaffData().GetAvailableStaffAreas(fireStationId))) {
    staff_[type] = &staff.Create(savegame.Staff[type]);
  }
  for (const AreaComplexType type : city.AreaComplexData().GetAvailableComplexes(fireStationId)) {
    complexes_[type] = &storedComplexes_.emplace_back(savegame.Complexes[type], disposer);
  }
}

}  // namespace station
