// The numbers are stored in savegames: never change one.
#pragma once

namespace staff {

// A crew member's progress from call to call. Only an idling one can be sent out.
enum class EmergencyStaffState { Idling = 0, Deploying = 1, Deployed = 2, Cooldown = 3 };

// A crew member's activity within a state.
enum class EmergencyStaffActivity { Idle = 0, Equip = 1, Garage = 2, Unequip = 3, Cooldown = 4 };

}  // namespace staff
