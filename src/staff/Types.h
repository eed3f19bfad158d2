// The crews. The numbers are stored in savegames: never change one.
#pragma once

namespace staff {

// Where somebody stands on the way from call to call. Only who idles can be sent out.
enum class EmergencyStaffState { Idling = 0, Deploying = 1, Deployed = 2, Cooldown = 3 };

// What he does meanwhile.
enum class EmergencyStaffActivity { Idle = 0, Equip = 1, Garage = 2, Unequip = 3, Cooldown = 4 };

}  // namespace staff
