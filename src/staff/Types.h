// The crews. The numbers are stored in savegames: never change one.
#pragma once

#include "foundation/Dictionary.h"

namespace staff {

// Where somebody stands on the way from call to call. Only who idles can be sent out.
enum class EmergencyStaffState { Idling = 0, Deploying = 1, Deployed = 2, Cooldown = 3 };

// What he does meanwhile.
enum class EmergencyStaffActivity { Idle = 0, Equip = 1, Garage = 2, Unequip = 3, Cooldown = 4 };

// The staff of one area. Crews are counted in the two garages only, in the order in which activities were first seen:
// a loaded station hands its crews out in that order.
struct StaffSavegame {
  int StaffAmount = 0;
  foundation::Dictionary<EmergencyStaffActivity, int> CrewCountByActivity;
  static void Fields(auto& record, auto&& field) {
    field("StaffAmount", record.StaffAmount);
    field("CrewCountByActivity", record.CrewCountByActivity);
  }
};

}  // namespace staff
