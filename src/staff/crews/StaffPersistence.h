#pragma once

#include "foundation/ReactiveProperty.h"
#include "staff/Interfaces.h"

namespace staff {

class StaffPersistence final : public IStaffPersistence {
 public:
  StaffPersistence(StaffSavegame& savegame, foundation::IDisposer& disposer)
      : savegame_(savegame), staffAmount_(foundation::GetReactivePersistence(savegame.StaffAmount, disposer)) {}

  foundation::ReactiveProperty<int>& StaffAmount() override { return staffAmount_; }
  const foundation::Dictionary<EmergencyStaffActivity, int>& CrewCountByActivity() const override { return savegame_.CrewCountByActivity; }
  void SetCrewCount(EmergencyStaffActivity activity, int crews) override;
  std::vector<EmergencyStaffActivity> TakeInitialActivities(int crewSize) const override;

 private:
  StaffSavegame& savegame_;
  foundation::ReactiveProperty<int> staffAmount_;
};

}  // namespace staff
