#pragma once

#include <map>

#include "captains/CaptainModel.h"
#include "items/Forward.h"

namespace captains {

class CaptainModelPool final : public foundation::Implements<ICaptainModelPool> {
 public:
  CaptainModelPool(items::IGameItemCollectionModel& items, const CaptainFactory& captains, ICaptainAssignmentPoolPersistence& assignments,
                   city::IActiveCityIdProvider& city, foundation::IDisposer& disposer);

  const std::vector<ICaptainModel*>& Captains() override { return captains_; }
  ICaptainModel& GetCaptain(int captainId) override;
  const foundation::ReactiveProperty<bool>& AnyCaptainsOwned() const override { return anyCaptainsOwned_; }
  const foundation::ReactiveProperty<bool>& AllCaptainsAreMaxedOut() const override { return allCaptainsAreMaxedOut_; }

  void Assign(const station::AreaId& area, ICaptainModel& captain) override;
  void Unassign(const station::AreaId& area) override;
  const foundation::ReactiveProperty<ICaptainModel*>& ObserveAssignedAtCurrentGameLevel(const station::AreaId& area) override;

 private:
  ICaptainAssignmentPoolPersistence& assignments_;
  const city::CityId city_;
  foundation::IDisposer& disposer_;
  std::vector<ICaptainModel*> captains_;
  foundation::ReactiveProperty<bool> anyCaptainsOwned_, allCaptainsAreMaxedOut_;
  std::map<station::AreaId, foundation::ReactiveProperty<ICaptainModel*>> assigned_;
};

}  // namespace captains
