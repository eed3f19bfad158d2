#pragma once

#include <list>
#include <map>

#include "foundation/ReactiveProperty.h"
#include "staff/Interfaces.h"
#include "station/Forward.h"

namespace staff {

// A place where one person at a time uses an item: a seat, a locker's door, a toilet.
class InteractionPointModel {
 public:
  InteractionPointModel(station::AreaType area, int itemId, int pointIndex, const station::ILevelModel& level,
                        const foundation::ReactiveProperty<double>* duration, foundation::IDisposer& disposer);

  station::AreaType Area() const { return area_; }
  int ItemId() const { return itemId_; }
  int PointIndex() const { return pointIndex_; }
  const foundation::ReactiveProperty<bool>& IsInteractable() const { return isInteractable_; }  // bought and free
  double InteractDurationSeconds() const { return duration_ ? duration_->Value() : 0; }
  bool IsSeatedInteraction() const;

  void Occupy() { occupied_.Set(true); }
  void Release() { occupied_.Set(false); }

 private:
  const station::AreaType area_;
  const int itemId_;
  const int pointIndex_;
  const foundation::ReactiveProperty<double>* const duration_;  // null if it takes no time
  foundation::ReactiveProperty<bool> occupied_{false};
  foundation::ReactiveProperty<bool> isInteractable_;
};

// The places of one station, in the order in which they were created.
class InteractionPointPool final : public IInteractionPointPool {
 public:
  InteractionPointPool(int fireStationId, station::IFireStationStatsModelPool& stats, foundation::IDisposer& disposer);

  void CreateInteractionPoint(station::AreaType area, int itemId, int index, station::ILevelModel& levelModel) override;
  const foundation::ReactiveProperty<int>& GetInteractableCount(station::AreaType area) override { return areas_[area].Free; }
  InteractionPointModel* GetFirstInteractablePoint(station::AreaType area) override;
  std::vector<InteractionPointModel*> GetInteractionPointsForItem(station::AreaType area, int itemId) override;

 private:
  struct Area {
    std::list<InteractionPointModel> Points;
    foundation::ReactiveProperty<int> Free{0};
  };

  station::IFireStationStatsModel& stats_;
  foundation::IDisposer& disposer_;
  std::map<station::AreaType, Area> areas_;
};

}  // namespace staff
