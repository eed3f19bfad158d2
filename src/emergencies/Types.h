// The daily fire emergencies. The numbers are stored in savegames: never change one.
#pragma once

namespace emergencies {

// How dangerous a level's fire is for the player's captains.
enum class FireEmergencyDangerType { Moderate = 0, High = 1, VeryHigh = 2, Severe = 3, Extreme = 4, CodeRed = 5 };

// What happens to a won chest.
enum class RewardedChestHandlingOption {
  None = 0,                    // nothing was won
  CanUseFreeSlot = 1,          // already put into a free slot
  CanReplaceOccupiedSlot = 2,  // already put into a slot, in place of a cheaper one
  WillBeDiscarded = 3,
};

enum class BattleResultType { Victory = 0, Defeat = 1, Expired = 2 };  // Expired: a new day has begun

struct BattleReport {
  BattleResultType Result;
  bool ReceivedMedal;
};

// The damage of one turn, by all captains together.
struct DamageReport {
  double Damage;
  bool AnyCritical;
};

enum class FireEmergencyChestSlotUnlockState { Locked = 0, Unlocking = 1, UnlockFinished = 2 };

}  // namespace emergencies
