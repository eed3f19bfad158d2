#include "station/areas/FireStationPersistence.h"

#include <set>

#include "station/Interfaces.h"

namespace station {
namespace {

// In the order of their numbers, whatever that of the table is.
template <class Key, class Record>
void AddMissing(foundation::Dictionary<Key, Record>& records, const std::vector<Key>& keys) {
  for (const Key key : std::set<Key>(keys.begin(), keys.end())) records[key];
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
  AddMissing(savegame.Areas, city.AreaData().GetAvailableAreas(fireStationId));
  AddMissing(savegame.Staff, city.StaffData().GetAvailableStaffAreas(fireStationId));
  AddMissing(savegame.Complexes, city.AreaComplexData().GetAvailableComplexes(fireStationId));

  for (auto& [type, area] : savegame.Areas) {
    areas_[type] = &storedAreas_.emplace_back(area, city.GetItemData(type).GetItemIds(fireStationId), disposer);
  }
  for (auto& [type, people] : savegame.Staff) staff_[type] = &staff.Create(people);
  for (auto& [type, complex] : savegame.Complexes) complexes_[type] = &storedComplexes_.emplace_back(complex, disposer);
}

}  // namespace station
