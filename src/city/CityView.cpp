#include "city/CityView.h"

#include "city/ItemLook.h"

namespace city {
namespace {

// Rooms are shared: their places count from 1, the tables go on from station to station.
constexpr int ItemsOfStation = 100;

// What serves the whole city belongs to its first station.
int StationOf(const engine::SceneNode& area) {
  const engine::SceneNode* node = &area;
  while (node && !node->Properties().Has("StationId")) node = node->Parent();
  return node ? node->Properties().Get<int>("StationId") : 1;
}

}  // namespace

CityView::CityView(engine::SceneNode& scene, engine::Models& models, station::ICityData& data, engine::World& world,
                   foundation::IDisposer& disposer)
    : models_(models), data_(data), disposer_(disposer) {
  for (engine::SceneNode* area : scene.FindAll("Area")) FurnishArea(*area, StationOf(*area));
  scene.SetParent(&world.Root());
}

void CityView::FurnishArea(engine::SceneNode& area, int stationId) {
  const auto type = static_cast<station::AreaType>(area.Properties().Get<int>("AreaType"));
  station::IAreaItemData& items = data_.GetItemData(type);
  for (engine::SceneNode* place : area.FindAll("Item")) {
    const int itemId = ItemsOfStation * (stationId - 1) + place->Properties().Get<int>("ItemId");
    const int look = LookAtLevel(0, items.GetItemMaxLevel(itemId));
    models_.Make(ItemModel(type, items.GetItemTypeId(itemId), look), disposer_, place);
    if (engine::SceneNode* parking = place->Find("Parking")) models_.Make(VehicleModel(type, look), disposer_, parking);
  }
}

}  // namespace city
