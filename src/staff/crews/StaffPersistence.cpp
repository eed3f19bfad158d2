#include "staff/crews/StaffPersistence.h"

namespace staff {

void StaffPersistence::SetCrewCount(EmergencyStaffActivity activity, int crews) {
  foundation::Dictionary<EmergencyStaffActivity, int>& stored = savegame_.CrewCountByActivity;
  if (crews > 0 || stored.contains(activity)) stored[activity] = crews;
}

std::vector<EmergencyStaffActivity> StaffPersistence::TakeInitialActivities(int crewSize) const {
  std::vector<EmergencyStaffActivity> activities;
  for (const auto& [activity, crews] : savegame_.CrewCountByActivity) {
    for (int i = 0; i < crews * crewSize; ++i) activities.push_back(activity);
  }
  return activities;
}

}  // namespace staff
