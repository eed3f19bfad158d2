#include "staff/queues/InteractionPointPool.h"

#include <algorithm>

#include "foundation/Stat.h"
#include "station/ItemInterfaces.h"

namespace staff {
namespace {

using station::AreaType;
using station::StatType;

// The stat for the time that a person needs at an item of the area; empty if it takes no time.
std::optional<StatType> DurationOf(AreaType area) {
  switch (area) {
    case AreaType::Equipment:
      return StatType::EquipmentDuration;
    case AreaType::Kitchen:
      return StatType::KitchenDuration;
    case AreaType::Bathroom:
      return StatType::BathroomDuration;
    case AreaType::MedicalEquipment:
      return StatType::MedicalEquipmentDuration;
    default:
      return std::nullopt;
  }
}

}  // namespace

InteractionPointModel::InteractionPointModel(AreaType area, int itemId, int pointIndex, const station::ILevelModel& level,
                                             const foundation::ReactiveProperty<double>* duration, foundation::IDisposer& disposer)
    : area_(area),
      itemId_(itemId),
      pointIndex_(pointIndex),
      duration_(duration),
      isInteractable_(CombineLatest(level.Unlocked(), occupied_, [](bool bought, bool occupied) { return bought && !occupied; }),
                      disposer) {}

bool InteractionPointModel::IsSeatedInteraction() const {
  return area_ == AreaType::Lobby || area_ == AreaType::Kitchen || area_ == AreaType::Bathroom;
}

InteractionPointPool::InteractionPointPool(int fireStationId, station::IFireStationStatsModelPool& stats, foundation::IDisposer& disposer)
    : stats_(stats.GetStatsModel(fireStationId)), disposer_(disposer) {}

void InteractionPointPool::CreateInteractionPoint(AreaType areaType, int itemId, int index, station::ILevelModel& levelModel) {
  const std::optional<StatType> duration = DurationOf(areaType);
  Area& area = areas_[areaType];
  area.Points.emplace_back(areaType, itemId, index, levelModel, duration ? &stats_.GetStat(*duration).CurrentValue() : nullptr, disposer_)
      .IsInteractable()
      .Subscribe(disposer_, [&area] {
        area.Free.Set(
            static_cast<int>(std::ranges::count_if(area.Points, [](const auto& point) { return point.IsInteractable().Value(); })));
      });
}

InteractionPointModel* InteractionPointPool::GetFirstInteractablePoint(AreaType area) {
  for (InteractionPointModel& point : areas_[area].Points) {
    if (point.IsInteractable().Value()) return &point;
  }
  return nullptr;
}

std::vector<InteractionPointModel*> InteractionPointPool::GetInteractionPointsForItem(AreaType area, int itemId) {
  std::vector<InteractionPointModel*> points;
  for (InteractionPointModel& point : areas_[area].Points) {
    if (point.ItemId() == itemId) points.push_back(&point);
  }
  return points;
}

}  // namespace staff
