#include "staff/crews/StaffPersistence.h"

#include "foundation/EnumNames.h"

namespace staff {

void StaffPersistence::SetCrewCount(EmergencyStaffActivity activity, int crews) {
  foundation::Dictionary<EmergencyStaffActivity, int>& stored = savegame_.CrewCountByActivity;
  if (crews > 0 || stored.contains(activity)) stored[activity] = crews;
}

std::vector<EmergencyStaffActivity> StaffPersistence::TakeInitialActivities(int crewSize) const {
  std::vector<EmergencyStaffActivity> activities;
  for (const auto& [activity, crews] : savegame_.CrewCountByActivity) {
    if (foundation::EnumName(activity).empty()) continue;  // from another version of the game
    activities.insert(activities.end(), static_cast<std::size_t>(std::clamp(crews, 0, MostPeople) * crewSize), activity);
  }
  return activities;
}

}  // namespace staff
